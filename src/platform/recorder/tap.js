/** Runs on the audio thread and hands the microphone's samples over, some 40 ms at a time. */
class Tap extends AudioWorkletProcessor {
  constructor() {
    super()
    this.piece = new Float32Array(2048)
    this.filled = 0
  }

  process([[samples]]) {
    for (const sample of samples ?? []) {
      this.piece[this.filled++] = sample
      if (this.filled < this.piece.length) continue
      this.port.postMessage(this.piece)
      this.filled = 0
    }
    return true
  }
}

registerProcessor('tap', Tap)
