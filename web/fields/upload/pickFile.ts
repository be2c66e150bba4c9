import { maxSizeLimit } from '@common/runtime/bridge'
import { expose, post } from '../../page/bridge'

const maxBytes = 20_971_520

export type PickResult = { picture: string } | { address: string } | { isTooLarge: true } | { reason: string }

/**
 * - `picture`: the app returns it, and the page uploads it.
 * - `video`, `anyPicture`, `anyVideo`: the app uploads it and shows the progress.
 */
export type FileKind = 'picture' | 'video' | 'anyPicture' | 'anyVideo'

interface PickListener {
  /** The member has picked a file, which the phone is preparing. */
  onPicked(): void
  onResult(picked: PickResult): void
}

let lastId = 0
const requests = new Map<number, PickListener & { isPicked: boolean }>()

function handlePicked(idx: number): void {
  const request = requests.get(idx)
  if (!request) return
  request.isPicked = true
  request.onPicked()
}

/** Without an id, the result belongs to the last request. */
function handleResult(idx: number | undefined, result: PickResult): void {
  const id = idx === undefined ? ([...requests.keys()].at(-1) ?? 0) : Number(idx)
  const request = requests.get(id)
  requests.delete(id)
  request?.onResult(result)
}

const toResult = (reason: string): PickResult => (reason === maxSizeLimit ? { isTooLarge: true } : { reason })

let isListening = false
function listen(): void {
  if (isListening) return
  isListening = true
  expose('filePicked', handlePicked)
  expose('setPhoto', (picture, idx) => handleResult(idx, { picture }))
  expose('photoFail', (reason, idx) => handleResult(idx, toResult(reason)))
  expose('videoUniSuccess', (address, idx) => handleResult(idx, { address }))
  expose('videoUniFail', (reason, idx) => handleResult(idx, toResult(reason)))
  expose('appUploadSuccess', (address, idx) => handleResult(idx, { address }))
  expose('appUploadFail', (reason, idx) => handleResult(idx, toResult(reason)))
  expose('oversize', (idx) => handleResult(idx, { isTooLarge: true }))
}

/**
 * Opens the app's file picker. The app doesn't report a cancelled one, so the next request ends it, as does the
 * returned function.
 */
export function pickFile(kind: FileKind, listener: PickListener): () => void {
  listen()
  for (const [idx, { isPicked }] of requests) if (!isPicked) requests.delete(idx)
  const idx = ++lastId
  requests.set(idx, { ...listener, isPicked: false })

  if (kind === 'picture') post({ action: 'photo', idx, callback: 'setPhoto', maxLimit: maxBytes })
  else if (kind === 'video') post({ action: 'videoUpload', maxLimit: maxBytes, type: 'video', idx })
  else
    post({
      action: 'uploadFile',
      type: kind === 'anyVideo' ? 'video' : 'image',
      maxLimit: maxBytes,
      success: 'appUploadSuccess',
      fail: 'appUploadFail',
      oversize: 'oversize',
      idx,
    })
  return () => void requests.delete(idx)
}
