/**
 * Takes data URLs apart, turns them into blobs, and reads files back into data URLs through a
 * promise.
 */
const dataUri = /^data:([^;,]*);base64,(.*)$/s

interface DataContent {
  mimeType: string
  size: number
  content: string
}

/**
 * The size includes the padding: "aGVsbG8=" has 8 characters and gives 6, though it holds 5 bytes.
 */
export function getBase64Content(uri: string): DataContent | undefined {
  const [, mimeType, content] = dataUri.exec(uri) ?? []
  if (mimeType === undefined || content === undefined) return undefined
  return { mimeType, size: Math.floor((content.length * 3) / 4), content }
}

export function base64AsBlob(uri: string, mimeType?: string): Blob {
  const data = getBase64Content(uri)
  // Drops line breaks and the padding, which `atob` does not need. Anything but a base64 data URL
  // ends as an empty blob.
  const [digits = ''] = (data?.content ?? '').replace(/[^A-Za-z0-9+/=]/g, '').split('=')
  const bytes = Uint8Array.from(atob(digits), (character) => character.charCodeAt(0))
  return new Blob([bytes], { type: mimeType ?? data?.mimeType })
}

/**
 * The handlers are set before `startReading` gets the reader, which it must set going, or the
 * promise stays open.
 */
export function readFile(startReading: (reader: FileReader) => void): Promise<ProgressEvent<FileReader>> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = (event) =>
      event.target?.result == null ? reject(new Error('read error')) : resolve(event)
    reader.onerror = () => reject(new Error('read error'))
    startReading(reader)
  })
}

export const dataAddressOf = async (file: Blob): Promise<string> =>
  String((await readFile((reader) => reader.readAsDataURL(file))).target?.result)
