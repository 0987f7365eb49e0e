/** Sounds to study by. Each is a loop whose end runs into its beginning. */

const seconds = 16

const noise = () => Math.random() * 2 - 1

/** Noise without its high tones: the smaller the part that passes, the duller. */
function dullNoise(): (part: number) => number {
  let level = 0
  return (part) => (level += (noise() - level) * part)
}

/** Short bursts at random, the given number a second. */
function crackle(rate: number, often: number, fade: number): () => number {
  let strength = 0
  return () => noise() * (strength = Math.random() < often / rate ? Math.random() ** 2 : strength * fade)
}

const pentatonic = [523, 784, 659, 880, 587, 1047, 784, 659]

/** Each makes a function that gives the sample at a time. */
const voices: Record<string, (rate: number) => (time: number) => number> = {
  rain(rate) {
    const [hiss, drops] = [dullNoise(), crackle(rate, 40, 0.97)]
    return () => hiss(0.3) * 0.14 + drops() * 0.1
  },
  waves() {
    const surf = dullNoise()
    return (time) => {
      const swell = Math.sin((time * Math.PI) / 8) ** 4
      return surf(0.03 + swell * 0.14) * (0.22 + swell * 0.25)
    }
  },
  fire(rate) {
    const [roar, sparks] = [dullNoise(), crackle(rate, 9, 0.985)]
    return () => roar(0.02) * 0.45 + sparks() * 0.22
  },
  chimes: () => (time) =>
    pentatonic.reduce((sum, pitch, index) => {
      const age = (time + seconds - index * 2 - (index % 3) * 0.3) % seconds
      return sum + Math.sin(2 * Math.PI * pitch * age) * Math.min(1, age * 80) * Math.exp(-age) * 0.14
    }, 0),
}

export function ambience(name: string, rate: number): Float32Array | undefined {
  const sampleAt = voices[name]?.(rate)
  return sampleAt && Float32Array.from({ length: seconds * rate }, (_, index) => sampleAt(index / rate))
}
