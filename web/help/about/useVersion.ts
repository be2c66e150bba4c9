/*
 * Shows the installed app version and whether the platform has a newer one. The app reports its
 * version through `checkVersion`, and each report triggers a request that carries it.
 */
import { app } from '@common/runtime/app'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { succeeded } from '@common/backend/endpoint'
import { platform } from '@common/backend/platform'
import { onBeforeUnmount, shallowRef } from 'vue'
import { readFromApp, expose, post } from '../../page/bridge'
import { platformCall } from '../../requests/platform'

export function useVersion() {
  const version = shallowRef('')
  const isOutdated = shallowRef(false)

  const stopListening = expose('checkVersion', async (installedVersion) => {
    version.value = installedVersion
    const lang = deviceStorage.language.get()
    const callWithVersion = platformCall(() => ({ lang, 'app-version': installedVersion, 'app-id': app.id }))
    const response = await callWithVersion(platform.checkDodu)
    // After a failed check the last known answer stays.
    if (succeeded(response, 200)) isOutdated.value = Boolean(response.data?.dodu)
  })
  onBeforeUnmount(stopListening)
  // Comes after `expose`, so that the listener exists before an answer can arrive.
  readFromApp(deviceStorage.version, 'checkVersion')

  return { version, isOutdated, update: () => post({ action: 'checkDodu' }) }
}
