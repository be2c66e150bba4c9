import { bus } from '@kit'
import { askPopup } from '../../views/askPopup'

/** Shows people who have just come in what that has brought them. */
export function greetNewcomers(): void {
  bus.on('show_activity_gift', (gift) => void askPopup('/pages/activity/gift-dialog', { ...gift }))
  bus.on('show_activity_register', () => void askPopup('/pages/activity/register-dialog'))
}
