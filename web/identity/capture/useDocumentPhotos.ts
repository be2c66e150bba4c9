/*
 * Leads through photographing the front and then the back of a document. Each photo is taken,
 * shown in place of the camera and uploaded; its address goes to `onStored`. After a failure the
 * camera starts again for the same side.
 */
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { onBeforeUnmount, type Ref, shallowRef } from 'vue'
import { showError } from '@common/async/outcome'
import { storeFile } from '../../requests/storeFile'
import { useLanguage } from '../../session/useLanguage'
import { explain } from '../../views/dialog/ask'
import { useCamera } from './useCamera'

export type Side = 'front' | 'back'

export function useDocumentPhotos(
  view: Readonly<Ref<HTMLVideoElement | null>>,
  onStored: (side: Side, address: string) => void,
) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const camera = useCamera(view)
  const side = shallowRef<Side>('front')
  /** The photo that is being uploaded, shown instead of the camera. */
  const photoUrl = shallowRef('')
  // Aborts the upload when the view closes, and marks that for the code waiting on it.
  const unmounted = new AbortController()
  onBeforeUnmount(() => {
    unmounted.abort()
    URL.revokeObjectURL(photoUrl.value)
  })

  const takePhoto = () =>
    run(async () => {
      const photo = await camera.takePhoto()
      // No photo means that the camera isn't running or gave no picture, so it is started anew
      // after the message.
      if (!photo) {
        await explain({ text: t('kyc.cameraNotFound') })
        return camera.start()
      }
      camera.stop()
      photoUrl.value = URL.createObjectURL(photo)
      const response = await storeFile(photo, {
        folder: 'IDCard',
        signal: unmounted.signal,
        timeoutMs: 15_000,
      })
      // The view is gone: without this, the camera would be started again with nobody to stop it.
      if (unmounted.signal.aborted) return undefined
      const address = succeeded(response) && response.data
      // Called before `side` changes, so that the address is reported for the side just
      // photographed.
      if (address) onStored(side.value, address)
      else if (response.isLost) await explain({ text: t('networkError') })
      else showError(response)
      // The last photo stays until the next view has replaced it.
      if (address && side.value === 'back') return undefined
      if (address) side.value = 'back'
      // An object URL keeps the photo in memory until it is revoked. The photo of the back is left
      // to the unmount handler.
      URL.revokeObjectURL(photoUrl.value)
      photoUrl.value = ''
      return camera.start()
    })

  return { side, photoUrl, busy, state: camera.state, start: camera.start, takePhoto }
}
