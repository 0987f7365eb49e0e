/** In ms. */
const patience = 15_000

/**
 * Sends files side by side and gives those that have not arrived. `send` calls `moved` whenever its file does, and says
 * with it whether all of the file is through. While none moves for a while, those still on their way are broken off by
 * their signal: a file that came after all would be there twice once the user has sent it again. One that is through
 * is waited for, however long the service takes to store it.
 */
export async function uploadAll<File>(
  files: File[],
  send: (file: File, moved: (isThrough?: boolean) => void, signal: AbortSignal) => Promise<unknown>,
): Promise<File[]> {
  const travelling = new Set<AbortController>()
  let silence: ReturnType<typeof setTimeout>
  function moved(): void {
    clearTimeout(silence)
    silence = setTimeout(() => travelling.forEach((end) => end.abort()), patience)
  }
  async function upload(file: File): Promise<void> {
    const end = new AbortController()
    travelling.add(end)
    const brokenOff = new Promise((_, reject) => (end.signal.onabort = reject))
    const onMove = (isThrough?: boolean) => {
      if (isThrough) travelling.delete(end)
      moved()
    }
    try {
      await Promise.race([send(file, onMove, end.signal), brokenOff])
      moved()
    } finally {
      travelling.delete(end)
    }
  }
  moved()
  const outcomes = await Promise.allSettled(files.map(upload))
  clearTimeout(silence!)
  return files.filter((_, place) => outcomes[place].status === 'rejected')
}
