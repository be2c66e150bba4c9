/*
 * Opens the app with a link and checks which page appears and whether a payment starts. A guest's
 * payment has to wait for the login, survive a visit to the background and be dropped when the
 * user turns back.
 */
import { writePaymentCode } from '@common/money/paymentCode'
import { bus, pages, startScreen } from '@kit'
import { beforeEach, expect, test } from 'vitest'
import { restore } from '../session/restore'
import { useUserStore } from '../session/user'
import { testSettings, testShell } from '../testing'
import { handleLaunchArguments } from './launch'

const order = { orderNo: 'P1', coinSign: 'USDT', merchantName: 'Bakery', amount: 12.5 }
/**
 * Signed with the key of the test settings.
 */
const code = writePaymentCode(order, testSettings.paySignKey)
const [home, login, member] = ['/pages/home/home', '/pages/exchange/login', '/pages/personal/member']

async function openWith(launchArguments: string) {
  const phone = testShell({ launchArguments })
  await restore()
  handleLaunchArguments()
  return {
    phone,
    // A started payment is recognised by its request for the security settings.
    countPaymentStarts: () =>
      phone.http.requests.filter(({ url }) => url.includes('/security/setting')).length,
  }
}

beforeEach(() => {
  testShell()
  const page = async () => ({ default: {} })
  void startScreen({
    pages: { [home]: page, [login]: page, [member]: page },
    tabs: [{ path: home, text: '', icon: '', selectedIcon: '' }],
  })
})

test('opens the screen of a link once', async () => {
  const { phone } = await openWith(`tarvello://open?path=${member}`)
  expect(pages.current()).toBe(member)
  expect(phone.runtime.launchArguments()).toBe('')
})

test('drops a payment when the user returns without logging in', async () => {
  const { countPaymentStarts } = await openWith(`tarvello://open?eventName=payment&pageSign=${code}`)
  // Going back to the page where the payment began cancels it, so the later login must not bring
  // it to life.
  pages.back()
  await expect.poll(() => pages.current()).toBe(home)
  pages.open(login)
  useUserStore().setQuonUserInfo({ id: 7, uid: 'U7' })
  bus.emit('quon_login')
  expect(countPaymentStarts()).toBe(0)
})

test('resumes a payment after login, even if the app was in the background meanwhile', async () => {
  const { phone, countPaymentStarts } = await openWith(`tarvello://open?eventName=payment&pageSign=${code}`)
  expect(pages.current()).toBe(login)
  phone.runtime.clearLaunchArguments()
  // Acts like a return to the foreground. The arguments are empty now, so the handler ends early
  // and leaves the waiting payment alone.
  handleLaunchArguments()
  expect(countPaymentStarts()).toBe(0)

  useUserStore().setQuonUserInfo({ id: 7, uid: 'U7' })
  bus.emit('quon_login')
  // A second login event must not pay twice: the listener was registered for one event.
  bus.emit('quon_login')
  expect(countPaymentStarts()).toBe(1)
})
