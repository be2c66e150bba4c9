import { deviceStorage } from '@common/runtime/deviceStorage'
import { routes } from '@common/routes'
import { bus, pages } from '@kit'

declare module '@kit/bus' {
  interface BusEvents {
    /** Shows another account on the assets tab; `switch_property` says which. */
    switch_property: number
  }
}

/** Opens the spot account, also when the assets tab is open already. */
export function showSpotAccount(): void {
  deviceStorage.assetsTab.set('cash')
  bus.emit('switch_property', 1)
  pages.switchTab(routes.money.assets({ tab: 'cash' }))
}
