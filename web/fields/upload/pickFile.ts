import { maxSizeLimit } from '@common/runtime/bridge'
import { expose, post } from '../../page/bridge'

/** In bytes. */
const maxLimit = 20_971_520

/** What the app answers: a picture that is still to be sent, the address of a file that lies in the store, or why there is none. */
export type Picked = { picture: string } | { address: string } | { isTooLarge: true } | { reason: string }

/**
 * - `picture`: the app hands it over, and the page sends it.
 * - `video`, `anyPicture`, `anyVideo`: the app lays it into the store and shows how far it has come.
 */
export type Wanted = 'picture' | 'video' | 'anyPicture' | 'anyVideo'

interface Asker {
  /** The member has chosen one, and the phone is getting it ready. */
  begin(): void
  end(picked: Picked): void
}

let asked = 0
/** Those that the member may still answer, and those that he has answered and the phone hasn't. */
const open = new Map<number, Asker & { isPicked: boolean }>()

function begin(idx: number): void {
  const question = open.get(idx)
  if (!question) return
  question.isPicked = true
  question.begin()
}

/** An app that names no question means the last one. */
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
 * Has the member pick a file in the app. If he gives up, the app never says so: the next question ends the one before,
 * if nothing was picked there, and so does the function that comes back.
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
