import { base64AsBlob, getBase64Content, readFile } from '../views/files'

/** Converts a blob, a buffer or a data URL. Returns nothing for other values. */
export function getBlobData(data: unknown, mimeType?: string): Blob | undefined {
  if (data instanceof Blob) return data
  if (data instanceof ArrayBuffer) return new Blob([data], { type: mimeType })
  if (ArrayBuffer.isView(data)) return new Blob([data as Uint8Array<ArrayBuffer>], { type: mimeType })
  return typeof data === 'string' && getBase64Content(data) ? base64AsBlob(data, mimeType) : undefined
}

/** Rejects with the status if it isn't 200. */
export async function getStaticFile(
  url: string,
  responseType: '' | 'text' | 'blob' = '',
): Promise<{ code: number; data: Blob | string }> {
  const response = await fetch(url)
  if (response.status !== 200) throw { code: response.status, data: response }
  return { code: 200, data: await (responseType === 'blob' ? response.blob() : response.text()) }
}

interface Download {
  /** The content; with `isRemote` its URL. */
  file: unknown
  fileName: string
  mimeType?: string
  isRemote?: boolean
}

export async function downloadFile({ file, fileName, mimeType, isRemote }: Download): Promise<void> {
  const data = isRemote ? (await getStaticFile(String(file), 'blob')).data : getBlobData(file, mimeType)
  if (!(data instanceof Blob)) return
  const link = document.createElement('a')
  link.href = URL.createObjectURL(data)
  link.download = fileName
  link.click()
  // Some browsers start the download after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000)
}

/** Resolves with the reader's event, whose target has the text. */
export function arrayBufferToStr(buffer: ArrayBuffer) {
  return readFile((reader) => reader.readAsText(new Blob([buffer]), 'utf-8'))
}

export function strToArrayBuffer(text: string) {
  return readFile((reader) => reader.readAsArrayBuffer(new Blob([text])))
}
