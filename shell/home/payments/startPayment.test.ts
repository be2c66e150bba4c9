/*
 * Drives `startPayment` from a scanned code to what the user ends up seeing, either a pop-up or a
 * toast. The table covers each outcome with the same signed code and changes one reply or the
 * login at a time. The last test changes the member while both requests are still open. Pop-ups
 * and toasts are shared state, so each table case closes and clears its own.
 */
import { writePaymentCode } from '@common/money/paymentCode'
import { startScreen } from '@kit'
import { shownToast, shownWaiting } from '@kit/screen/notices'
import { popups } from '@kit/screen/popups'
import { expect, test } from 'vitest'
import { restore } from '../../session/restore'
import { useUserStore } from '../../session/user'
import { testSettings, testShell } from '../../testing'
import { startPayment } from './startPayment'

const order = { orderNo: 'P1', coinSign: 'BTC', merchantName: 'Bakery', amount: 0.5 }
/**
 * Signed with the key from the test settings, which `startPayment` reads too; a code signed with
 * another key is rejected.
 */
const code = writePaymentCode(order, testSettings.paySignKey)
const secured = { id: 7, phoneVerified: 1, mobilePhone: '138****', allowWithdrawal: true }
const verified = { code: 0, data: secured }
const wallet = { code: 0, data: { balance: 2, coin: {} } }

/**
 * What differs from a logged-in, verified member with a balance of 2; a field left out takes that
 * default.
 */
interface Case {
  isGuest?: boolean
  code?: string
  setting?: object
  wallet?: object
}

// An expected text that starts with a slash is the path of a pop-up, otherwise it is a toast. The
// countdown of 7200 seconds has to read as 2 h.
test.each<[string, Case, string]>([
  ['can pay', {}, '/pages/pay/payment'],
  ['never had the coin', { wallet: { code: 0, data: { balance: null, coin: null } } }, '/pages/pay/payment'],
  ['has to log in first', { isGuest: true }, 'Please log in to pay'],
  ['has scanned something else', { code: 'https://shop.test' }, 'Payment failed'],
  ['has the code of another exchange', { code: writePaymentCode(order, 'f'.repeat(16)) }, 'Payment failed'],
  ['needs a phone', { setting: { code: 0, data: { phoneVerified: 0 } } }, '/pages/pay/phone-verify'],
  [
    'has just changed his password',
    { setting: { code: 0, data: { ...secured, allowWithdrawal: false, allowWithdrawalCountdown: 7200 } } },
    'For your safety, money can leave your account again in 2 h',
  ],
  ['is refused', { setting: { code: 5, msg: 'Not today' } }, 'Not today'],
  ['has no such coin', { wallet: { code: 5, msg: 'Unknown coin' } }, 'Unknown coin'],
])('opens the payment or gives the reason for a user who %s', async (_, given, expected) => {
  const phone = testShell()
  await restore()
  const page = async () => ({ default: { render: () => null } })
  void startScreen({ pages: { '/pages/pay/payment': page, '/pages/pay/phone-verify': page }, tabs: [] })
  if (!given.isGuest) useUserStore().setQuonUserInfo({ id: 7, uid: 'U7' })
  phone.http.onRequest = ({ url, answer }) =>
    answer(url.includes('/wallet/BTC') ? (given.wallet ?? wallet) : (given.setting ?? verified))

  const done = startPayment(given.code ?? code)
  await expect.poll(() => popups.at(-1)?.page.context.path ?? shownToast.value?.text).toBe(expected)
  expect(shownWaiting.value).toBeUndefined()
  // With the pop-up still open, the same session's second code has to be ignored, so the count
  // stays at 1.
  if (popups.length) await startPayment(code)
  expect(popups.length).toBe(expected.startsWith('/') ? 1 : 0)
  // `startPayment` ends only when its pop-up closes, and until then it would ignore the next
  // case's code.
  popups.at(-1)?.window.close()
  await done
  // A toast left over would satisfy the next case's poll too early.
  shownToast.value = undefined
})

test('drops a scanned code when another member logs in', async () => {
  const phone = testShell()
  await restore()
  const page = async () => ({ default: { render: () => null } })
  void startScreen({ pages: { '/pages/pay/payment': page }, tabs: [] })
  useUserStore().setQuonUserInfo({ id: 7, uid: 'U7' })
  // Not awaited: the requests have to be open when member 8 logs in.
  void startPayment(code)
  useUserStore().setQuonUserInfo({ id: 8, uid: 'U8' })
  phone.http.last('/wallet/BTC').answer(wallet)
  phone.http.last('/security/setting').answer(verified)
  await new Promise((resolve) => setTimeout(resolve))
  // Neither a payment nor the settings of member 7 may reach member 8.
  expect([popups.length, useUserStore().userSetting]).toEqual([0, {}])
})
