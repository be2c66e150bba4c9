import { maxSizeLimit, type PageFunctions } from '@common/halves/bridge'
import { expose, post } from '../../page/bridge'

/** In bytes. */
const maxLimit = 20_971_520

/** What the app answers: a picture that is still to be sent, the address of a file that lies in the store, or why there is none. */
export type Picked = { picture: string } | { address: string } | { isTooLarge: true } | { reason: string }

/**
 * - `picture`: the app hands it over, and the page shows it at once.
 * - `video`, `anyPicture`, `anyVideo`: the app lays it into the store and shows how far it has come.
 */
export type Wanted = 'picture' | 'video' | 'anyPicture' | 'anyVideo'

let asked = 0
let forget = () => {}

/**
 * Has the member pick a file in the app. Whoever gives up is never heard of again, so each question ends the one before, as
 * does the function that comes back.
 */
export function pickFile(wanted: Wanted, answer: (picked: Picked) => void): () => void {
  forget()
  const idx = ++asked
  const stops: (() => void)[] = []
  const stop = () => stops.splice(0).forEach((end) => end())
  forget = stop
  const hear = <Name extends keyof PageFunctions>(
    name: Name,
    read: (...values: PageFunctions[Name]) => Picked | undefined,
  ) =>
    stops.push(
      expose(name, (...values) => {
        const picked = read(...values)
        if (!picked) return
        stop()
        answer(picked)
      }),
    )
  const failed = (reason: string): Picked => (reason === maxSizeLimit ? { isTooLarge: true } : { reason })

  if (wanted === 'picture') {
    hear('setPhoto', (picture, about) => (Number(about) === idx ? { picture } : undefined))
    hear('photoFail', failed)
    post({ action: 'photo', idx, callback: 'setPhoto', maxLimit })
  } else if (wanted === 'video') {
    hear('videoUniSuccess', (address) => ({ address }))
    hear('videoUniFail', failed)
    post({ action: 'videoUpload', maxLimit, type: 'video' })
  } else {
    hear('appUploadSuccess', (address) => ({ address }))
    hear('appUploadFail', failed)
    hear('oversize', () => ({ isTooLarge: true }))
    post({
      action: 'uploadFile',
      type: wanted === 'anyVideo' ? 'video' : 'image',
      maxLimit,
      success: 'appUploadSuccess',
      fail: 'appUploadFail',
      oversize: 'oversize',
    })
  }
  return stop
}
