/*
 * Synthesizes sounds as WAV files of 16-bit samples in one channel. `makeSound` takes the last
 * part of the path, gets samples from `ambience` or mixes a list of notes with `samplesOf`, and
 * puts a header in front. Nothing is kept, so each call computes its sound anew.
 */
import { ambience } from './ambience'

const rate = 16000

interface Note {
  /** Hertz. */
  pitch: number
  /** Seconds from the start. */
  at: number
  /** Seconds until it has died away. */
  length: number
}

const notes = (pitches: number[], step: number, length: number): Note[] =>
  pitches.map((pitch, index) => ({ pitch, at: index * step, length }))

const melody = [523, 659, 784, 659, 587, 698, 880, 698, 494, 587, 784, 587, 523, 659, 784, 1047]

/**
 * A step of 0 lets both pitches of the knock sound at once. The music lasts 31 * 0.25 + 0.6 = 8.35
 * seconds.
 */
const sounds: Record<string, Note[]> = {
  right: notes([784, 1175], 0.09, 0.3),
  wrong: notes([294, 220], 0.14, 0.3),
  bell: notes([1047, 784, 1047, 784, 1047, 784], 0.35, 0.9),
  knock: notes([410, 830], 0, 0.22),
  music: notes([...melody, ...melody], 0.25, 0.6),
}

function longTune(name: string): Note[] | undefined {
  // A name that doesn't match gives NaN, which `min` passes on, so it leaves below together with
  // "tune-0". "tune-90" is cut to 60.
  const seconds = Math.min(60, Number(/^tune-(\d+)$/.exec(name)?.[1]))
  if (!seconds) return undefined
  // Two notes a second, an octave below the melody. The length also shifts the start: a tune of 3
  // seconds begins with the melody's fourth note.
  return notes(
    Array.from({ length: seconds * 2 }, (_, beat) => melody[(beat + seconds) % melody.length] / 2),
    0.5,
    0.5,
  )
}

function samplesOf(tune: Note[]): Float32Array {
  // The note that ends last sets the length: the bell takes 5 * 0.35 + 0.9 = 2.65 seconds, or
  // 42400 samples.
  const length = Math.ceil(Math.max(...tune.map((note) => note.at + note.length)) * rate)
  const samples = new Float32Array(length)
  for (const { pitch, at, length: seconds } of tune) {
    const start = Math.round(at * rate)
    for (let index = 0; index < seconds * rate && start + index < length; index++) {
      const time = index / rate
      // Added, not assigned, because notes overlap. Each fades to e^-6, about 0.25%, at its end,
      // so stopping it there makes no click.
      samples[start + index] += Math.sin(2 * Math.PI * pitch * time) * Math.exp((-6 * time) / seconds) * 0.3
    }
  }
  return samples
}

/** A short sound as a WAV file; names that aren't known knock. */
export function makeSound(path: string): Uint8Array {
  const name = path.split('/').at(-1)!
  const samples = ambience(name, rate) ?? samplesOf(sounds[name] ?? longTune(name) ?? sounds.knock)
  const { length } = samples
  const file = Buffer.alloc(44 + length * 2)
  file.write('RIFF', 0)
  // The file's size without its first eight bytes: 44 - 8 = 36, and two bytes for each sample.
  file.writeUInt32LE(36 + length * 2, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20) // plain samples
  file.writeUInt16LE(1, 22) // one channel
  file.writeUInt32LE(rate, 24)
  file.writeUInt32LE(rate * 2, 28)
  file.writeUInt16LE(2, 32)
  file.writeUInt16LE(16, 34)
  file.write('data', 36)
  file.writeUInt32LE(length * 2, 40)

  // Overlapping notes can add up to more than 1, and `writeInt16LE` throws on a number that
  // doesn't fit, so the limit must come before the scaling.
  samples.forEach((sample, index) => file.writeInt16LE(Math.max(-1, Math.min(1, sample)) * 32767, 44 + index * 2))
  return file
}
