import { routes } from '@common/routes'
import { bus, pages, phone, toast } from '@kit'
import { watch } from 'vue'
import { startPayment } from '../home/payments/startPayment'
import { useTexts } from '../session/i18n'
import { useUserStore } from '../session/user'
import { confirm } from '../views/dialog/confirm'
import { findLinkedPage, parseLink, findOutsideSite } from './link'

let cancelPendingPayment = () => {}

/** Handles the link or record that the app was opened with, once for each return to the foreground. */
export function handleLaunchArguments(): void {
  const request = parseLink(phone.runtime.launchArguments())
  phone.runtime.clearLaunchArguments()
  if (!request) return
  if (request.eventName === 'payment') payAfterLogin(String(request.pageSign ?? ''))
  else void openPage(findLinkedPage(request) ?? '')
}

/** Links may come from anywhere: outside addresses open in the browser, after a confirmation that shows the host. */
async function openPage(page: string): Promise<void> {
  const outsideUrl = findOutsideSite(page)
  if (!outsideUrl) return pages.open(page)
  if (await confirm({ title: useTexts().value.openOutside, text: outsideUrl.host }))
    phone.openOutside(outsideUrl.href)
}

/** A guest logs in first. The payment is dropped when they return without logging in. */
export function payAfterLogin(code: string): void {
  const t = useTexts().value
  cancelPendingPayment()
  if (useUserStore().isLoggedIn) return void startPayment(code)
  toast(t.loginToPay)
  const startPage = pages.current()
  pages.open(routes.auth.login())
  const unsubscribers = [
    bus.once('quon_login', () => payAfterLogin(code)),
    watch(
      () => pages.current() === startPage,
      (isBack) => isBack && cancelPendingPayment(),
    ),
  ]
  cancelPendingPayment = () => unsubscribers.forEach((unsubscribe) => unsubscribe())
}
