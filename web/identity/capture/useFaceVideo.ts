/*
 * Takes a face video through upload and verification. `check` stores the file, sends its address
 * with the requested action to the exchange, and either reports the verified face or allows
 * another try. Videos come from a file field, or in the Android app from its recorder, which
 * delivers them through `videoUniChange` to the same `check`.
 */
import { succeeded } from '@common/backend/endpoint'
import { identity } from '@common/backend/security'
import { call, toast } from '@common/runtime/runtime'
import { isInApp } from '@kit/page'
import { onBeforeUnmount, shallowRef } from 'vue'
import { showError } from '@common/async/outcome'
import { expose, post } from '../../page/bridge'
import { getSystem } from '../../session/browser'
import { storeFile } from '../../requests/storeFile'
import { useLanguage } from '../../session/useLanguage'

const actions = ['BLINK', 'MOUTH', 'NOD', 'YAW'] as const

/** The exchange's limit. */
export const maxVideoBytes = 20_971_520

/** Checks a short video in which the member follows an instruction, so that a photo can't pass. */
export function useFaceVideo(onVerified: (face: string) => void) {
  const { t } = useLanguage()
  // Chosen once for each view, so the instruction shown is also the one sent with the video. The
  // index is always in range; the fallback only satisfies the type.
  const action = actions[Math.floor(Math.random() * actions.length)] ?? 'BLINK'
  const state = shallowRef<'ready' | 'checking' | 'unclear'>('ready')
  const unmounted = new AbortController()

  async function check(video: File): Promise<void> {
    // Drops a second video during a check; after 'unclear' a new one is welcome.
    if (state.value === 'checking') return
    if (video.size > maxVideoBytes) return toast(t('videoMax'))
    state.value = 'checking'
    const stored = await storeFile(video, { signal: unmounted.signal })
    // A failed upload skips the check and takes the same error path below, with its own response.
    const response =
      succeeded(stored) && stored.data
        ? await call(identity.checkVideo, { action, url: stored.data })
        : { ...stored, data: undefined }
    // The member has left, so neither a message nor `onVerified` may follow.
    if (unmounted.signal.aborted) return
    if (!succeeded(response) || !response.data) {
      state.value = 'ready'
      showError(response)
    } else if (response.data.passed) onVerified(response.data.featureImgUrl)
    else state.value = 'unclear'
  }

  /** File fields in Android web views can't open the camera, so the app records. */
  const isRecordedByApp = isInApp && getSystem().isAndroid
  const stop = expose('videoUniChange', async (address, extension) => {
    // A recording that can't be read becomes undefined and ends in a message instead of an
    // unhandled rejection.
    const recorded = await fetch(address)
      .then((response) => response.blob())
      .catch(() => undefined)
    if (unmounted.signal.aborted) return
    if (recorded)
      await check(new File([recorded], `face${extension}`, { type: recorded.type || 'video/mp4' }))
    else toast(t('czsb'))
  })
  onBeforeUnmount(() => {
    unmounted.abort()
    stop()
  })

  // Without `record`, the view has to offer a file field.
  return { action, state, check, record: isRecordedByApp ? () => post({ action: 'camera' }) : undefined }
}
