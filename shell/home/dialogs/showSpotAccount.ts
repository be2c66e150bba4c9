/*
 * Leads to the cash tab of the assets page: the choice is stored and announced before the page
 * switches.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { routes } from '@common/routes'
import { bus, pages } from '@kit'

declare module '@kit/bus' {
  interface BusEvents {
    switch_property: number
  }
}

export function showSpotAccount(): void {
  deviceStorage.assetsTab.set('cash')
  bus.emit('switch_property', 1)
  pages.switchTab(routes.money.assets({ tab: 'cash' }))
}
