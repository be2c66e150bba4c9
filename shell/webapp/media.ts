/*
 * Lets web pages pick, record, upload, scan and save media through the phone. A picked file is
 * checked for size, confirmed to the page, then compressed if it is a picture, and sent back or
 * uploaded; the page learns the result by a call to one of its methods. If the user cancels, the
 * page hears nothing. All handlers of one page share an abort signal and a list of object
 * addresses, both of which end with the page.
 */
import { maxSizeLimit } from '@common/runtime/bridge'
import { dataAddressOf, getBase64Content } from '@common/views/files'
import { savePicture } from '@common/runtime/runtime'
import { readPaymentCode } from '@common/money/paymentCode'
import { readSettings } from '@common/runtime/settings'
import { bus, nextRender, phone, toast, type EmbeddedView, type PageContext } from '@kit'
import { useTexts } from '../session/i18n'
import { scanText } from '../views/scanText'
import { textField, type MessageHandlers } from './messages'
import { type Folder, upload } from './upload'

declare module '@kit/bus' {
  interface BusEvents {
    /** A web screen has scanned a merchant's payment code. */
    payment_scanned: string
  }
}

/**
 * 20 × 1024 × 1024 bytes.
 */
const defaultMaxBytes = 20_971_520
const pictureQuality = 90

/**
 * A missing, zero or unreadable limit falls back to the default. A file of exactly the limit still
 * passes: with 4, four bytes are accepted and five are not.
 */
const isTooLarge = (file: File, maxBytes: unknown) => file.size > (Number(maxBytes) || defaultMaxBytes)

export function mediaHandlers(call: EmbeddedView['call'], page: PageContext): MessageHandlers {
  const closed = new AbortController()
  const addresses: string[] = []
  // Uploads that still run are aborted, and recorded videos are released, as the browser would
  // otherwise keep their data for as long as the app's document lives.
  page.onUnload(() => {
    closed.abort()
    addresses.forEach(URL.revokeObjectURL)
  })

  /** Creates the replies to one request of a page, which recognises it by `idx`. */
  const createReply = (idx: unknown) => {
    // With `idx` 2 every reply ends with the argument 2. Without a number nothing is appended, and
    // `confirmPick` makes no call at all.
    const index = typeof idx === 'number' ? [idx] : []
    return {
      confirmPick: () => index.forEach((idx) => call('filePicked', idx)),
      send: (name: string, ...values: string[]) => call(name, ...values, ...index),
    }
  }
  type Reply = ReturnType<typeof createReply>

  /** Sends an error to the page if the file is no picture. */
  async function compress(picture: File, reply: Reply, failName: string): Promise<File | undefined> {
    try {
      return await phone.media.compressPicture(picture, pictureQuality)
    } catch {
      // The reply is sent here, so callers that get `undefined` just stop.
      reply.send(failName, useTexts().value.badPicture)
      return undefined
    }
  }

  async function uploadFile(file: File, folder: Folder, reply: Reply, successName: string, failName: string) {
    const result = await upload(file, folder, closed.signal)
    if ('address' in result) reply.send(successName, result.address)
    else reply.send(failName, result.reason)
  }

  return {
    async photo({ idx, maxLimit }) {
      const picture = await phone.media.pickPicture()
      if (!picture) return
      const reply = createReply(idx)
      if (isTooLarge(picture, maxLimit)) return reply.send('photoFail', maxSizeLimit)
      reply.confirmPick()
      const compressed = await compress(picture, reply, 'photoFail')
      // The picture goes to the page itself as a data address, without an upload.
      if (compressed) call('setPhoto', await dataAddressOf(compressed), idx)
    },

    async videoUpload({ maxLimit, idx }) {
      const video = await phone.media.pickVideo()
      if (!video) return
      const reply = createReply(idx)
      if (isTooLarge(video, maxLimit)) return reply.send('videoUniFail', maxSizeLimit)
      reply.confirmPick()
      await uploadFile(video, 'Video_Common', reply, 'videoUniSuccess', 'videoUniFail')
    },

    async uploadFile({ type, maxLimit, success, fail, oversize, idx }) {
      const isVideo = type === 'video'
      const [defaultSuccess, defaultFail] = isVideo
        ? ['videoSuccess', 'videoFail']
        : ['photoSuccess', 'photoFail']
      // Needed early, because both a failed compression and a failed upload report under this
      // name.
      const failName = textField(fail) || defaultFail
      const file = await (isVideo ? phone.media.pickVideo() : phone.media.pickPicture())
      if (!file) return
      const reply = createReply(idx)
      if (isTooLarge(file, maxLimit)) return reply.send(textField(oversize) || 'oversize')
      reply.confirmPick()
      // Videos are uploaded as they were picked.
      const prepared = isVideo ? file : await compress(file, reply, failName)
      if (!prepared) return
      const folder = isVideo ? 'Video_Common' : 'Photo_Common'
      await uploadFile(prepared, folder, reply, textField(success) || defaultSuccess, failName)
    },

    async camera() {
      const video = await phone.media.recordVideo()
      if (!video) return
      const address = URL.createObjectURL(video)
      addresses.push(address)
      // The object address has no file ending, so it is sent separately: "clip.mov" gives ".mov",
      // and a name without a dot gives ".mp4".
      call('videoUniChange', address, /\.[^.]*$/.exec(video.name)?.[0] ?? '.mp4')
    },

    async scan() {
      const text = await scanText()
      if (!text) return
      // A payment code goes to the app's own listeners and not to the page. Other text waits for
      // the next render before the page gets it.
      if (readPaymentCode(text, readSettings().paySignKey)) bus.emit('payment_scanned', text)
      else void nextRender(() => call('acceptCode', text))
    },

    async saveImg({ src }) {
      const picture = textField(src)
      // Anything but a Base64 picture is ignored, without a message to the user.
      if (!getBase64Content(picture)?.mimeType.startsWith('image/')) return
      const isSaved = await savePicture(picture)
      const { imageSavedSuccessfully, imageFailed } = useTexts().value
      toast(isSaved ? imageSavedSuccessfully : imageFailed)
    },

    async requirePermission({ methodName }) {
      // Asks for the camera whatever permission the page names, and a refusal gets no reply.
      if (await phone.media.askForCamera()) call(textField(methodName))
    },
  }
}
