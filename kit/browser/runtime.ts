import type { DeviceStorage, Runtime } from '../phone'
import { listeners } from './listeners'

export function browserRuntime(appId: string, version: string, storage: DeviceStorage): Runtime {
  const foreground = listeners()
  const background = listeners()
  let hasLaunched = false

  document.addEventListener('visibilitychange', () => {
    if (document.hidden) background.tell()
    else {
      hasLaunched = true
      foreground.tell()
    }
  })

  return {
    appId,
    installedVersion: async () => version,
    launchArguments: () => new URL(location.href).searchParams.get('launch') ?? '',
    clearLaunchArguments() {
      const address = new URL(location.href)
      if (!address.searchParams.has('launch')) return
      address.searchParams.delete('launch')
      history.replaceState(history.state, '', address)
    },
    lockPortrait() {
      const orientation: ScreenOrientation & { lock?(to: string): Promise<void> } = screen.orientation
      orientation?.lock?.('portrait-primary').catch(() => {}) // most browsers lock only a full screen
    },
    restart: () => void storage.settled().then(() => location.reload()),
    onForeground(listener) {
      const stop = foreground.add(listener)
      // The launch is over when the app's first listener has returned to its caller.
      queueMicrotask(() => {
        if (hasLaunched || document.hidden) return
        hasLaunched = true
        foreground.tell()
      })
      return stop
    },
    onBackground: background.add,
    install: async () => ({ isInstalled: false, reason: 'a browser installs no packages' }),
  }
}
