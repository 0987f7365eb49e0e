// The bridge to the native side carries text, so a large file crosses it in pieces.
const piece = 3 * 1024 * 1024

export const toBase64 = (bytes: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve((reader.result as string).split(',')[1] ?? '')
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(bytes)
  })

type Folder = 'CACHE' | 'DATA'

/** Writes bytes to a file that the native side can read. Gives its address. */
export async function writeNativeFile(
  bytes: Blob,
  name: string,
  folder: Folder,
  onPiece?: () => void,
): Promise<string> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const file = { path: name, directory: Directory[folder === 'CACHE' ? 'Cache' : 'Data'] }
  const { uri } = await Filesystem.writeFile({ ...file, data: '', recursive: true })
  for (let start = 0; start < bytes.size; start += piece) {
    await Filesystem.appendFile({ ...file, data: await toBase64(bytes.slice(start, start + piece)) })
    onPiece?.()
  }
  return uri
}

let copies = 0

/** Each copy has a folder of its own, which keeps its name as it is. */
export function copyToCache(file: File, onPiece?: () => void): Promise<string> {
  const path = `transfer/${Date.now()}-${++copies}/${file.name}`
  return writeNativeFile(file, path, 'CACHE', onPiece).catch((error) => {
    // On a full phone the part that found room would take it from the next try.
    removeFromCache(path)
    throw error
  })
}

/** Removes what `copyToCache` has made, with its folder. */
export async function removeFromCache(uri: string): Promise<void> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const [path] = /transfer\/\d+-\d+/.exec(uri)!
  await Filesystem.rmdir({ path, directory: Directory.Cache, recursive: true })
}
