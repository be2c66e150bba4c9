import { app } from '@common/halves/app'
import { kept } from '@common/halves/kept'
import { succeeded } from '@common/backend/endpoint'
import { platform } from '@common/backend/platform'
import { onBeforeUnmount, shallowRef } from 'vue'
import { askApp, expose, post } from '../../page/bridge'
import { platformCall } from '../../requests/platform'

/** The version on this phone, and whether there is a newer one. */
export function useVersion() {
  const version = shallowRef('')
  const isOutdated = shallowRef(false)

  const stop = expose('checkVersion', async (stored) => {
    version.value = stored
    const lang = kept.language.get()
    const ask = platformCall(() => ({ lang, 'app-version': stored, 'app-id': app.id }))
    const answer = await ask(platform.checkDodu)
    if (succeeded(answer, 200)) isOutdated.value = Boolean(answer.data?.dodu)
  })
  onBeforeUnmount(stop)
  askApp(kept.version, 'checkVersion')

  return { version, isOutdated, update: () => post({ action: 'checkDodu' }) }
}
