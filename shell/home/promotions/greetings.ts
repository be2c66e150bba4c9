import { bus } from '@kit'
import { openPopup } from '../../views/openPopup'
import { homePopups } from '../popups'

/** Shows people who have just come in what that has brought them. */
export function greetNewcomers(): void {
  let shown = Promise.resolve()
  bus.on('show_activity_gift', (gift) => void (shown = shown.then(() => openPopup(homePopups.gift, gift))))
  bus.on('show_activity_register', () => void openPopup(homePopups.registered))
}
