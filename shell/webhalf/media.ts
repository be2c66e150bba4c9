import { maxSizeLimit } from '@common/halves/bridge'
import { dataAddressOf, getBase64Content } from '@common/views/files'
import { savePicture } from '@common/halves/half'
import { readPaymentCode } from '@common/money/paymentCode'
import { readSettings } from '@common/halves/settings'
import { bus, nextRender, phone, toast, type EmbeddedView, type PageContext } from '@kit'
import { useTexts } from '../session/i18n'
import { textOf, type Answers } from './hear'
import { upload } from './upload'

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
export function mediaAnswers(call: EmbeddedView['call'], page: PageContext): Answers {
  const left = new AbortController()
  const addresses: string[] = []
  page.onUnload(() => {
    left.abort()
    addresses.forEach(URL.revokeObjectURL)
  })

  /** Whatever goes wrong is told to the page. */
  async function attempt(step: () => Promise<void>, fail: string): Promise<void> {
    try {
      await step()
    } catch (failure) {
      call(fail, failure instanceof Error ? failure.message : String(failure))
    }
  }

  async function send(file: File, folder: 'Photo_Common' | 'Video_Common', success: string, fail: string) {
    const result = await upload(file, folder, left.signal)
    if ('address' in result) call(success, result.address)
    else call(fail, result.reason)
  }

  return {
    photo: ({ idx, maxLimit }) =>
      void attempt(async () => {
        const picture = await phone.media.pickPicture()
        if (!picture) return
        if (isTooLarge(picture, maxLimit)) return call('photoFail', maxSizeLimit)
        call('setPhoto', await dataAddressOf(await phone.media.compressPicture(picture, quality)), idx)
      }, 'photoFail'),

    videoUpload: ({ maxLimit }) =>
      void attempt(async () => {
        const video = await phone.media.pickVideo()
        if (!video) return
        if (isTooLarge(video, maxLimit)) return call('videoUniFail', maxSizeLimit)
        await send(video, 'Video_Common', 'videoUniSuccess', 'videoUniFail')
      }, 'videoUniFail'),

    uploadFile({ type, maxLimit, success, fail, oversize }) {
      const isVideo = type === 'video'
      const [usualSuccess, usualFail] = isVideo
        ? ['videoSuccess', 'videoFail']
        : ['photoSuccess', 'photoFail']
      const failName = textOf(fail) || usualFail
      void attempt(async () => {
        const file = await (isVideo ? phone.media.pickVideo() : phone.media.pickPicture())
        if (!file) return
        if (isTooLarge(file, maxLimit)) return call(textOf(oversize) || 'oversize')
        const sent = isVideo ? file : await phone.media.compressPicture(file, quality)
        await send(sent, isVideo ? 'Video_Common' : 'Photo_Common', textOf(success) || usualSuccess, failName)
      }, failName)
    },

    async camera() {
      const video = await phone.media.recordVideo()
      if (!video) return
      const address = URL.createObjectURL(video)
      addresses.push(address)
      call('videoUniChange', address, /\.[^.]*$/.exec(video.name)?.[0] ?? '.mp4')
    },

    async scan() {
      const text = await phone.media.scanCode()
      if (!text) return
      if (readPaymentCode(text, readSettings().paySignKey)) bus.emit('payment_scanned', text)
      else void nextRender(() => call('acceptCode', text))
    },

    async saveImg({ src }) {
      const picture = textOf(src)
      if (!getBase64Content(picture)?.mimeType.startsWith('image/')) return
      const isSaved = await savePicture(picture)
      const { imageSavedSuccessfully, imageFailed } = useTexts().value
      toast(isSaved ? imageSavedSuccessfully : imageFailed)
    },

    async requirePermission({ methodName }) {
      if (await phone.media.askForCamera()) call(textOf(methodName))
    },
  }
}
