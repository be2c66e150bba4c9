/*
 * Backs the runtime interface with browser features: page visibility drives two separate listener
 * lists, the page address carries the launch arguments, and a restart is a reload.
 */
import type { DeviceStorage, Runtime } from '../phone'
import { createListeners } from './listeners'

export function browserRuntime(appId: string, version: string, storage: DeviceStorage): Runtime {
  const foreground = createListeners()
  const background = createListeners()

  document.addEventListener('visibilitychange', () => (document.hidden ? background : foreground).notify())

  return {
    appId,
    installedVersion: async () => version,
    launchArguments: () => new URL(location.href).searchParams.get('launch') ?? '',
    clearLaunchArguments() {
      const address = new URL(location.href)
      if (!address.searchParams.has('launch')) return
      // Without this, a later reload would read the same arguments again; replacing the history
      // entry keeps its state and adds no step back.
      address.searchParams.delete('launch')
      history.replaceState(history.state, '', address)
    },
    lockPortrait() {
      const orientation: ScreenOrientation & { lock?(to: string): Promise<void> } = screen.orientation
      orientation?.lock?.('portrait-primary').catch(() => {}) // most browsers allow it only in full screen
    },
    // Secrets are written asynchronously, so an immediate reload could lose one that was just set.
    restart: () => void storage.settled().then(() => location.reload()),
    onForeground: foreground.add,
    onBackground: background.add,
    install: async () => ({ isInstalled: false, reason: 'a browser installs no packages' }),
  }
}
