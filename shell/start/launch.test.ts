import { writePaymentCode } from '@common/money/paymentCode'
import { bus, pages, startScreen } from '@kit'
import { beforeEach, expect, test } from 'vitest'
import { restore } from '../session/restore'
import { useUserStore } from '../session/user'
import { testSettings, testShell } from '../testing'
import { handleLaunchArguments } from './launch'

const order = { orderNo: 'P1', coinSign: 'USDT', merchantName: 'Bakery', amount: 12.5 }
const code = writePaymentCode(order, testSettings.paySignKey)
const [home, login, member] = ['/pages/home/home', '/pages/exchange/login', '/pages/personal/member']

async function openedWith(launchArguments: string) {
  const phone = testShell({ launchArguments })
  await restore()
  handleLaunchArguments()
  return {
    phone,
    /** How often the exchange was asked about a payer. */
    payers: () => phone.http.requests.filter(({ url }) => url.includes('/security/setting')).length,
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

test('a link opens its screen once', async () => {
  const { phone } = await openedWith(`tarvello://open?path=${member}`)
  expect(pages.current()).toBe(member)
  expect(phone.runtime.launchArguments()).toBe('')
})

test('a payment is forgotten when its payer comes back without having logged in', async () => {
  const { payers } = await openedWith(`tarvello://open?eventName=payment&pageSign=${code}`)
  pages.back()
  await expect.poll(() => pages.current()).toBe(home)
  pages.open(login)
  useUserStore().setQuonUserInfo({ id: 7, uid: 'U7' })
  bus.emit('quon_login')
  expect(payers()).toBe(0)
})

test('a payment waits for its payer to log in, however often he puts the app away', async () => {
  const { phone, payers } = await openedWith(`tarvello://open?eventName=payment&pageSign=${code}`)
  expect(pages.current()).toBe(login)
  phone.runtime.clearLaunchArguments()
  handleLaunchArguments()
  expect(payers()).toBe(0)

  useUserStore().setQuonUserInfo({ id: 7, uid: 'U7' })
  bus.emit('quon_login')
  bus.emit('quon_login')
  expect(payers()).toBe(1)
})
