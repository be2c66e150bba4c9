import { base64AsBlob, getBase64Content, readFile } from '../views/files'

/** A file from whatever holds one; nothing when it holds none. */
export function getBlobData(data: unknown, mimeType?: string): Blob | undefined {
  if (data instanceof Blob) return data
  if (data instanceof ArrayBuffer) return new Blob([data], { type: mimeType })
  if (ArrayBuffer.isView(data)) return new Blob([data as Uint8Array<ArrayBuffer>], { type: mimeType })
  return typeof data === 'string' && getBase64Content(data) ? base64AsBlob(data, mimeType) : undefined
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

/** Settles with the reader's event, whose target holds the text. */
export function arrayBufferToStr(buffer: ArrayBuffer) {
  return readFile((reader) => reader.readAsText(new Blob([buffer]), 'utf-8'))
}

export function strToArrayBuffer(text: string) {
  return readFile((reader) => reader.readAsArrayBuffer(new Blob([text])))
}
