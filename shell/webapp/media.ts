import { maxSizeLimit } from '@common/runtime/bridge'
import { dataAddressOf, getBase64Content } from '@common/views/files'
import { savePicture } from '@common/runtime/runtime'
import { readPaymentCode } from '@common/money/paymentCode'
import { readSettings } from '@common/runtime/settings'
import { bus, nextRender, phone, toast, type EmbeddedView, type PageContext } from '@kit'
import { useTexts } from '../session/i18n'
import { scannedText } from '../views/scanned'
import { textField, type MessageHandlers } from './messages'
import { type Folder, upload } from './upload'

declare module '@kit/bus' {
  interface BusEvents {
    /** A web screen had a code scanned that a merchant wants to be paid by. */
    payment_scanned: string
  }
}

const usualLimit = 20_971_520
const quality = 90

const isTooLarge = (file: File, limit: unknown) => file.size > (Number(limit) || usualLimit)

/** Pictures, videos, codes and the camera, for pages that can't reach them by themselves. */
export function mediaHandlers(call: EmbeddedView['call'], page: PageContext): MessageHandlers {
  const left = new AbortController()
  const addresses: string[] = []
  page.onUnload(() => {
    left.abort()
    addresses.forEach(URL.revokeObjectURL)
  })

  /** Answers one question of the page, which may have others open. */
  const answerTo = (idx: unknown) => {
    const about = typeof idx === 'number' ? [idx] : []
    return {
      picked: () => about.forEach((each) => call('filePicked', each)),
      say: (name: string, ...values: string[]) => call(name, ...values, ...about),
    }
  }
  type Asker = ReturnType<typeof answerTo>

  /** The picture as it is sent on; nothing when it is none, and the page knows. */
  async function compressed(picture: File, { say }: Asker, fail: string): Promise<File | undefined> {
    try {
      return await phone.media.compressPicture(picture, quality)
    } catch {
      say(fail, useTexts().value.badPicture)
      return undefined
    }
  }

  async function send(file: File, folder: Folder, { say }: Asker, success: string, fail: string) {
    const result = await upload(file, folder, left.signal)
    if ('address' in result) say(success, result.address)
    else say(fail, result.reason)
  }

  return {
    async photo({ idx, maxLimit }) {
      const picture = await phone.media.pickPicture()
      if (!picture) return
      const asker = answerTo(idx)
      if (isTooLarge(picture, maxLimit)) return asker.say('photoFail', maxSizeLimit)
      asker.picked()
      const sent = await compressed(picture, asker, 'photoFail')
      if (sent) call('setPhoto', await dataAddressOf(sent), idx)
    },

    async videoUpload({ maxLimit, idx }) {
      const video = await phone.media.pickVideo()
      if (!video) return
      const asker = answerTo(idx)
      if (isTooLarge(video, maxLimit)) return asker.say('videoUniFail', maxSizeLimit)
      asker.picked()
      await send(video, 'Video_Common', asker, 'videoUniSuccess', 'videoUniFail')
    },

    async uploadFile({ type, maxLimit, success, fail, oversize, idx }) {
      const isVideo = type === 'video'
      const [usualSuccess, usualFail] = isVideo
        ? ['videoSuccess', 'videoFail']
        : ['photoSuccess', 'photoFail']
      const failName = textField(fail) || usualFail
      const file = await (isVideo ? phone.media.pickVideo() : phone.media.pickPicture())
      if (!file) return
      const asker = answerTo(idx)
      if (isTooLarge(file, maxLimit)) return asker.say(textField(oversize) || 'oversize')
      asker.picked()
      const sent = isVideo ? file : await compressed(file, asker, failName)
      if (!sent) return
      const folder = isVideo ? 'Video_Common' : 'Photo_Common'
      await send(sent, folder, asker, textField(success) || usualSuccess, failName)
    },

    async camera() {
      const video = await phone.media.recordVideo()
      if (!video) return
      const address = URL.createObjectURL(video)
      addresses.push(address)
      call('videoUniChange', address, /\.[^.]*$/.exec(video.name)?.[0] ?? '.mp4')
    },

    async scan() {
      const text = await scannedText()
      if (!text) return
      if (readPaymentCode(text, readSettings().paySignKey)) bus.emit('payment_scanned', text)
      else void nextRender(() => call('acceptCode', text))
    },

    async saveImg({ src }) {
      const picture = textField(src)
      if (!getBase64Content(picture)?.mimeType.startsWith('image/')) return
      const isSaved = await savePicture(picture)
      const { imageSavedSuccessfully, imageFailed } = useTexts().value
      toast(isSaved ? imageSavedSuccessfully : imageFailed)
    },

    async requirePermission({ methodName }) {
      if (await phone.media.askForCamera()) call(textField(methodName))
    },
  }
}
