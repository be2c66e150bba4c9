import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { onBeforeUnmount, type Ref, shallowRef } from 'vue'
import { showError } from '@common/async/outcome'
import { storeFile } from '../../requests/storeFile'
import { useLanguage } from '../../session/useLanguage'
import { explain } from '../../views/dialog/ask'
import { useCamera } from './useCamera'

export type Side = 'front' | 'back'

/** Takes and uploads a photo of each side. A failed one is taken again. */
export function useDocumentPhotos(
  view: Readonly<Ref<HTMLVideoElement | null>>,
  taken: (side: Side, address: string) => void,
) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const camera = useCamera(view)
  const side = shallowRef<Side>('front')
  /** The photo that is being uploaded, shown instead of the camera. */
  const shown = shallowRef('')
  const left = new AbortController()
  onBeforeUnmount(() => {
    left.abort()
    URL.revokeObjectURL(shown.value)
  })

  const shoot = () =>
    run(async () => {
      const photo = await camera.takePhoto()
      if (!photo) {
        await explain({ text: t('kyc.cameraNotFound') })
        return camera.start()
      }
      camera.stop()
      shown.value = URL.createObjectURL(photo)
      const answer = await storeFile(photo, { folder: 'IDCard', signal: left.signal, timeoutMs: 15_000 })
      if (left.signal.aborted) return undefined
      const isStored = succeeded(answer) && answer.data
      if (isStored) taken(side.value, isStored)
      else if (answer.isLost) await explain({ text: t('networkError') })
      else showError(answer)
      // The last photo stays until the next view has replaced it.
      if (isStored && side.value === 'back') return undefined
      if (isStored) side.value = 'back'
      URL.revokeObjectURL(shown.value)
      shown.value = ''
      return camera.start()
    })

  return { side, shown, busy, state: camera.state, start: camera.start, shoot }
}
