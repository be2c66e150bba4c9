import { deviceStorage } from '@common/runtime/deviceStorage'
import { routes } from '@common/routes'
import { bus, pages } from '@kit'

declare module '@kit/bus' {
  interface BusEvents {
    /** The assets tab is to show another account; which one lies under `switch_property`. */
    switch_property: number
  }
}

/** Opens the assets tab on the spot account, whether it has been opened before or not. */
export function showSpotAccount(): void {
  deviceStorage.assetsTab.set('cash')
  bus.emit('switch_property', 1)
  pages.switchTab(routes.money.assets({ tab: 'cash' }))
}
