/*
 * Manages the uploads of a form field, one at a time, and writes the finished addresses into the
 * caller's `files`. A pick ends in one of two ways: the app has uploaded the file and hands over
 * its address, or it returns a picture in base64, which is sent from here. The controller,
 * `pending` and `canRetry` describe the same upload, so they are reset together. A lost response
 * leaves the picture in `pending`, where `retry` finds it.
 */
import { account } from '@common/backend/account'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { base64AsBlob } from '@common/views/files'
import { toast } from '@common/runtime/runtime'
import { interpolate } from '@common/texts/interpolate'
import { onBeforeUnmount, type Ref, shallowRef } from 'vue'
import { showError } from '@common/async/outcome'
import { upload } from '../../requests/exchange'
import { storeFile } from '../../requests/storeFile'
import { useLanguage } from '../../session/useLanguage'
import { pickFile, type FileKind } from './pickFile'

interface UploadOptions {
  maxCount: number
  /** Uploads pictures into this folder of the object store, else through the exchange. */
  folder?: 'PaymentPhoto'
}

/** `files` are the addresses of finished uploads. */
export function useUploads(files: Ref<readonly string[]>, options: () => UploadOptions) {
  const { t } = useLanguage()
  /** The current upload, with its picture once the phone has prepared it. */
  const pending = shallowRef<{ picture?: string }>()
  const canRetry = shallowRef(false)
  const localPictures = new Map<string, string>()
  // Also identifies the current upload: `uploadPicture` compares it after waiting.
  let controller: AbortController | undefined
  let stopPicking = () => {}

  function resetPending(): void {
    controller?.abort()
    controller = undefined
    pending.value = undefined
    canRetry.value = false
  }
  function cancel(): void {
    stopPicking()
    resetPending()
  }

  function send(picture: string, signal: AbortSignal): Promise<Envelope<string>> {
    const blob = base64AsBlob(picture)
    const file = new File([blob], `${Date.now()}.${blob.type === 'image/jpeg' ? 'jpg' : 'png'}`, {
      type: blob.type,
    })
    const { folder } = options()
    if (folder) return storeFile(file, { folder, signal })
    const form = new FormData()
    form.append('file', file)
    return upload(account.uploadImage, form, signal)
  }

  // Keeps the newest addresses: with a maximum of 3, adding d to a, b, c gives b, c, d.
  const addFile = (address: string) =>
    void (files.value = [...files.value, address].slice(-options().maxCount))

  async function uploadPicture(picture: string): Promise<void> {
    const current = (controller = new AbortController())
    pending.value = { picture }
    canRetry.value = false
    const response = await send(picture, current.signal)
    // A cancel or a newer upload has replaced the controller, so this response must neither touch
    // the state nor show an error.
    if (controller !== current) return
    canRetry.value = Boolean(response.isLost)
    if (canRetry.value) return showError(response)
    resetPending()
    if (!succeeded(response) || !response.data) return showError(response)
    // Stored before the address is added, so that `previewOf` can show the local picture as soon
    // as the list changes.
    localPictures.set(response.data, picture)
    addFile(response.data)
  }

  const sizeError = (kind: FileKind) => {
    if (kind === 'video') return t('videoMax')
    return kind === 'picture'
      ? interpolate(t('maxPhoto'), { maxSize: '20M' })
      : interpolate(t('maxLimitFile'), { max: '20M' })
  }

  function pick(kind: FileKind): void {
    stopPicking()
    stopPicking = pickFile(kind, {
      // Only an actual pick aborts a picture that is still being sent; opening the picker and
      // closing it again doesn't.
      onPicked() {
        resetPending()
        pending.value = {}
      },
      onResult(result) {
        resetPending()
        if ('isTooLarge' in result) return toast(sizeError(kind))
        if ('reason' in result) return toast(result.reason || t('czsb'))
        // A single file gives way as soon as its replacement arrives, so the list stays empty if
        // that upload then fails.
        if (options().maxCount === 1) files.value = []
        if ('address' in result) addFile(result.address)
        else void uploadPicture(result.picture)
      },
    })
  }

  onBeforeUnmount(cancel)

  return {
    pending,
    canRetry,
    retry: () => uploadPicture(pending.value?.picture ?? ''),
    previewOf: (address: string) => localPictures.get(address) ?? address,
    pick,
    cancel,
    remove: (address: string) => void (files.value = files.value.filter((each) => each !== address)),
  }
}
