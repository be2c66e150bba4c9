/*
 * Opens popups for gifts and registrations announced on the bus. Gifts are chained: a second one
 * waits until the first popup's promise resolves.
 */
import { bus } from '@kit'
import { openPopup } from '../../views/openPopup'
import { homePopups } from '../popups'

export function showWelcomePopups(): void {
  let lastPopup = Promise.resolve()
  bus.on(
    'show_activity_gift',
    (gift) => void (lastPopup = lastPopup.then(() => openPopup(homePopups.gift, gift))),
  )
  bus.on('show_activity_register', () => void openPopup(homePopups.registered))
}
