/** In ms. */
const patience = 15_000

/**
 * Sends files side by side and gives those that have not arrived: when all have ended, or when none has moved
 * for a while. `send` calls `moved` whenever its file does. What is given up is broken off by the signal: a file
 * that came after all would be there twice once the user has sent it again.
 */
export function uploadAll<File>(
  files: File[],
  send: (file: File, moved: () => void, signal: AbortSignal) => Promise<unknown>,
): Promise<File[]> {
  return new Promise((resolve) => {
    const missing = new Set(files)
    const end = new AbortController()
    let silence: ReturnType<typeof setTimeout>
    function finish(): void {
      clearTimeout(silence)
      resolve([...missing])
      if (missing.size) end.abort()
    }
    function moved(): void {
      clearTimeout(silence)
      silence = setTimeout(finish, patience)
    }
    async function upload(file: File): Promise<void> {
      await send(file, moved, end.signal)
      missing.delete(file)
      moved()
    }
    moved()
    void Promise.allSettled(files.map(upload)).then(finish)
  })
}
