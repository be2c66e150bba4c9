import { beforeEach, expect, test, vi } from 'vitest'
import { keepSession } from '../requests/session'
import { notice } from '../page/toast'
import { testPage } from '../testing'
import { useTradeSettings } from './useTradeSettings'

const { post } = vi.hoisted(() => ({ post: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), post }))
beforeEach(() => void post.mockClear())

const callPageFunction = (name: string, text: string) => Reflect.get(window, name)(text)
const readToast = () => notice.value?.text ?? ''
const savedSettings = () =>
  Object.fromEntries(
    post.mock.calls.flatMap(([{ action, key, content }]) =>
      action === 'setStorage' ? [[key, content]] : [],
    ),
  )

test('shows the stored settings until the user changes them', () => {
  testPage()
  const { confirmsOrders, confirmsClosings, colouring } = useTradeSettings()
  callPageFunction('setOrderConfirm', '0')
  callPageFunction('setKlineSetup', '2')
  expect([confirmsOrders.value, confirmsClosings.value, colouring.value]).toEqual([false, true, 2])

  confirmsClosings.value = false
  callPageFunction('setMarketPing', '1') // sent before the choice
  expect(confirmsClosings.value).toBe(false)
  expect(savedSettings()).toEqual({ quon_confirm_ping: '0' })
})

test.each([
  ['a member', 'T', { body: { code: 0 } }, 3, ''],
  ['a member', 'T', { body: { code: 1, msg: 'Not now' } }, 2, 'Not now'],
  ['a guest', '', { body: { code: 1, msg: 'Log in' } }, 3, ''],
])(
  'saves the unit of %s (token "%s") when the exchange returns %j: %i',
  async (_, token, response, unit, toastText) => {
    const requests = testPage(() => response)
    notice.value = undefined
    if (token) keepSession({ token })
    const settings = useTradeSettings()
    callPageFunction('setUnitType', '2')
    const done = settings.chooseUnit(3)
    expect(settings.unit.value).toBe(3) // at once
    await done
    const sent = requests.find(({ url }) => url.includes('modify-setting'))
    expect(await sent?.text()).toContain('unitType=3')
    expect(settings.unit.value).toBe(unit)
    expect(savedSettings()).toEqual({ swap_unitType: String(unit) })
    expect(readToast()).toBe(toastText)
  },
)

test('shows the unit of the account, also when the outcome of a change is unknown', async () => {
  let unitType = 3
  testPage(async (request) => {
    if (request.url.includes('symbol-info')) return { body: { id: 7 } }
    if (request.url.includes('wallet/detail')) return { body: { code: 0, data: { unitType } } }
    unitType = 2
    return undefined
  })
  keepSession({ token: 'T' })
  const settings = useTradeSettings()
  callPageFunction('setUnitType', '')
  await expect.poll(() => settings.unit.value).toBe(3)
  await settings.chooseUnit(2)
  expect(settings.unit.value).toBe(2)
  expect(savedSettings()).toEqual({ swap_unitType: '2' })

  unitType = 1 // changed on another phone
  callPageFunction('onShow', '')
  await expect.poll(() => settings.unit.value).toBe(1)
})
