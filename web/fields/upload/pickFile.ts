import { maxSizeLimit } from '@common/runtime/bridge'
import { expose, post } from '../../page/bridge'

const maxLimit = 20_971_520

/** The app's result: a picture to upload, the address of an uploaded file, or an error. */
export type Picked = { picture: string } | { address: string } | { isTooLarge: true } | { reason: string }

/**
 * - `picture`: the app returns it, and the page uploads it.
 * - `video`, `anyPicture`, `anyVideo`: the app uploads it and shows the progress.
 */
export type Wanted = 'picture' | 'video' | 'anyPicture' | 'anyVideo'

interface Asker {
  /** The member has picked a file, which the phone is preparing. */
  begin(): void
  end(picked: Picked): void
}

let asked = 0
/** Requests without a result. */
const open = new Map<number, Asker & { isPicked: boolean }>()

function begin(idx: number): void {
  const question = open.get(idx)
  if (!question) return
  question.isPicked = true
  question.begin()
}

/** Without an id, the result belongs to the last request. */
function end(idx: number | undefined, picked: Picked): void {
  const about = idx === undefined ? ([...open.keys()].at(-1) ?? 0) : Number(idx)
  const question = open.get(about)
  open.delete(about)
  question?.end(picked)
}

const failed = (reason: string): Picked => (reason === maxSizeLimit ? { isTooLarge: true } : { reason })

let isListening = false
function listen(): void {
  if (isListening) return
  isListening = true
  expose('filePicked', begin)
  expose('setPhoto', (picture, idx) => end(idx, { picture }))
  expose('photoFail', (reason, idx) => end(idx, failed(reason)))
  expose('videoUniSuccess', (address, idx) => end(idx, { address }))
  expose('videoUniFail', (reason, idx) => end(idx, failed(reason)))
  expose('appUploadSuccess', (address, idx) => end(idx, { address }))
  expose('appUploadFail', (reason, idx) => end(idx, failed(reason)))
  expose('oversize', (idx) => end(idx, { isTooLarge: true }))
}

/**
 * Opens the app's file picker. The app doesn't report a cancelled one, so the next request ends it, as does the
 * returned function.
 */
export function pickFile(wanted: Wanted, asker: Asker): () => void {
  listen()
  for (const [idx, { isPicked }] of open) if (!isPicked) open.delete(idx)
  const idx = ++asked
  open.set(idx, { ...asker, isPicked: false })

  if (wanted === 'picture') post({ action: 'photo', idx, callback: 'setPhoto', maxLimit })
  else if (wanted === 'video') post({ action: 'videoUpload', maxLimit, type: 'video', idx })
  else
    post({
      action: 'uploadFile',
      type: wanted === 'anyVideo' ? 'video' : 'image',
      maxLimit,
      success: 'appUploadSuccess',
      fail: 'appUploadFail',
      oversize: 'oversize',
      idx,
    })
  return () => void open.delete(idx)
}
