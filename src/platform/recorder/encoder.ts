/** The worker that turns samples into an MP3 file while they are recorded. */
import { createEncoder } from 'wasm-media-encoders'
// Under the LGPL, and so a file of its own: see public/static/licences.
import codeAddress from 'wasm-media-encoders/wasm/mp3?url'

export type EncoderOrder = { samples: Float32Array; sampleRate: number } | 'finish'
export type EncoderResult = { sound: Blob } | { error: string }

const answer = (result: EncoderResult) => postMessage(result)

const loading = fetch(codeAddress)
  .then((reply) => reply.arrayBuffer())
  .then((code) => createEncoder('audio/mpeg', code))

/** Copies: the encoder writes each result into the same memory. */
const frames: BlobPart[] = []

async function obey(order: EncoderOrder): Promise<void> {
  const encoder = await loading
  if (order === 'finish') return answer({ sound: new Blob([...frames, encoder.finalize().slice()]) })
  if (!frames.length) {
    encoder.configure({ sampleRate: order.sampleRate, outputSampleRate: 16000, channels: 1, bitrate: 96 })
  }
  frames.push(encoder.encode([order.samples]).slice())
}

onmessage = ({ data }) => obey(data).catch((error) => answer({ error: String(error) }))
