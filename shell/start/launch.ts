import { routes } from '@common/routes'
import { bus, pages, phone, toast } from '@kit'
import { watch } from 'vue'
import { startPayment } from '../home/payments/startPayment'
import { useTexts } from '../session/i18n'
import { useUserStore } from '../session/user'
import { confirm } from '../views/dialog/confirm'
import { pageOf, readLink, strangerOn } from './link'

/** Forgets the payment whose payer has to log in first. */
let callOff = () => {}

/** Follows the link or record that the app was opened with. It is read once each time the app comes to the foreground. */
export function handleLaunchArguments(): void {
  const request = readLink(phone.runtime.launchArguments())
  phone.runtime.clearLaunchArguments()
  if (!request) return
  if (request.eventName === 'payment') pay(String(request.pageSign ?? ''))
  else void follow(pageOf(request) ?? '')
}

/** Anybody can write a link. What isn't the company's own is opened where one sees whose it is. */
async function follow(page: string): Promise<void> {
  const stranger = strangerOn(page)
  if (!stranger) return pages.open(page)
  if (await confirm({ title: useTexts().value.openOutside, text: stranger.host }))
    phone.openOutside(stranger.href)
}

/** A guest logs in first, and pays afterwards. Once he has come back as a guest, nobody who logs in later is to pay. */
export function pay(code: string): void {
  const t = useTexts().value
  callOff()
  if (useUserStore().isLoggedIn) return void startPayment(code)
  toast(t.loginToPay)
  const askedOn = pages.current()
  pages.open(routes.auth.login())
  const stops = [
    bus.once('quon_login', () => pay(code)),
    watch(
      () => pages.current() === askedOn,
      (isBack) => isBack && callOff(),
    ),
  ]
  callOff = () => stops.forEach((stop) => stop())
}
