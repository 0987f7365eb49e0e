/** In ms. */
const patience = 15_000

/**
 * Sends files side by side and gives those that have not arrived. `send` calls `moved` whenever its file does, with the
 * percentage that is through. While none moves for a while, those still on their way are broken off by their signal: a
 * file that came after all would be there twice once the user has sent it again. One that is through is waited for,
 * however long the service takes to store it; meanwhile one that hasn't begun may lack a connection, and waits as well.
 */
export async function uploadAll<File>(
  files: File[],
  send: (file: File, moved: (percent: number) => void, signal: AbortSignal) => Promise<unknown>,
): Promise<File[]> {
  const travelling = new Set<{ end: AbortController; percent: number }>()
  let silence: ReturnType<typeof setTimeout>
  function breakOff(): void {
    const isStoring = [...travelling].some(({ percent }) => percent === 100)
    for (const { end, percent } of travelling) if (percent < 100 && (percent > 0 || !isStoring)) end.abort()
  }
  function awaitMore(): void {
    clearTimeout(silence)
    silence = setTimeout(breakOff, patience)
  }
  async function upload(file: File): Promise<void> {
    const journey = { end: new AbortController(), percent: 0 }
    travelling.add(journey)
    const { signal } = journey.end
    const brokenOff = new Promise((_, reject) => (signal.onabort = reject))
    const moved = (percent: number) => {
      journey.percent = percent
      awaitMore()
    }
    try {
      await Promise.race([send(file, moved, signal), brokenOff])
    } finally {
      travelling.delete(journey)
      awaitMore()
    }
  }
  awaitMore()
  const outcomes = await Promise.allSettled(files.map(upload))
  clearTimeout(silence!)
  return files.filter((_, place) => outcomes[place].status === 'rejected')
}
