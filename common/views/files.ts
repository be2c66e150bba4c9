const dataUri = /^data:([^;,]*);base64,(.*)$/s

interface DataContent {
  mimeType: string
  size: number
  content: string
}

/** What a data address holds; nothing when the text is none. */
export function getBase64Content(uri: string): DataContent | undefined {
  const [, mimeType, content] = dataUri.exec(uri) ?? []
  if (mimeType === undefined || content === undefined) return undefined
  return { mimeType, size: Math.floor((content.length * 3) / 4), content }
}

export function base64AsBlob(uri: string, mimeType?: string): Blob {
  const found = getBase64Content(uri)
  const [digits = ''] = (found?.content ?? '').replace(/[^A-Za-z0-9+/=]/g, '').split('=')
  const bytes = Uint8Array.from(atob(digits), (character) => character.charCodeAt(0))
  return new Blob([bytes], { type: mimeType ?? found?.mimeType })
}

/** A file from whatever holds one; nothing when it holds none. */
export function getBlobData(data: unknown, mimeType?: string): Blob | undefined {
  if (data instanceof Blob) return data
  if (data instanceof ArrayBuffer) return new Blob([data], { type: mimeType })
  if (ArrayBuffer.isView(data)) return new Blob([data as Uint8Array<ArrayBuffer>], { type: mimeType })
  return typeof data === 'string' && dataUri.test(data) ? base64AsBlob(data, mimeType) : undefined
}

/** Rejects with the status when it isn't 200, and with the failure when there is no answer. */
export async function getStaticFile(
  url: string,
  responseType: '' | 'text' | 'blob' = '',
): Promise<{ code: number; data: Blob | string }> {
  const response = await fetch(url)
  if (response.status !== 200) throw { code: response.status, data: response }
  return { code: 200, data: await (responseType === 'blob' ? response.blob() : response.text()) }
}

interface Download {
  /** The content, or its address when `isRemote`. */
  file: unknown
  fileName: string
  mimeType?: string
  isRemote?: boolean
}

/** Saves a file under a name. */
export async function downloadFile({ file, fileName, mimeType, isRemote }: Download): Promise<void> {
  const data = isRemote ? (await getStaticFile(String(file), 'blob')).data : getBlobData(file, mimeType)
  if (!(data instanceof Blob)) return
  const link = document.createElement('a')
  link.href = URL.createObjectURL(data)
  link.download = fileName
  link.click()
  // Some browsers begin to read the address only after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000)
}

function readWith(start: (reader: FileReader) => void): Promise<ProgressEvent<FileReader>> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = (event) =>
      event.target?.result == null ? reject(new Error('read error')) : resolve(event)
    reader.onerror = () => reject(new Error('read error'))
    start(reader)
  })
}

/** A file as an address that holds it. */
export const dataAddressOf = async (file: Blob): Promise<string> =>
  String((await readWith((reader) => reader.readAsDataURL(file))).target?.result)

/** Settles with the reader's event, whose target holds the text. */
export function arrayBufferToStr(buffer: ArrayBuffer) {
  return readWith((reader) => reader.readAsText(new Blob([buffer]), 'utf-8'))
}

export function strToArrayBuffer(text: string) {
  return readWith((reader) => reader.readAsArrayBuffer(new Blob([text])))
}
