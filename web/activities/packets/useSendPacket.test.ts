import { routes } from '@common/routes'
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { pageOfMember } from '../../verification/testing'
import { openScreen } from '../../testing'
import { useSending } from './useSendPacket'

const { replace } = vi.hoisted(() => ({ replace: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), pages: { replace } }))

const wallet = (coinId: string, balance: string) => ({
  coinId,
  balance,
  coin: { unit: coinId, name: coinId, usdRate: 2 },
})
const answers = {
  '/uc/asset/wallet': { code: 0, data: [wallet('USDT', '50'), wallet('XRP', '100')] },
}
const codes = { mail: '11', phone: '22', google: '' }

async function openForm() {
  const form = openScreen(useSending)
  await vi.waitUntil(() => form.purses.data)
  form.choose('XRP')
  Object.assign(form.wish, {
    number: '3',
    totalAmount: '25.5',
    expiration: '2',
    type: '3',
    password: 'lucky',
  })
  return form
}

/** A member who sends 25.5 XRP to three people who know a word. `answer`: what the exchange says to that. */
async function open(answer: () => object | undefined) {
  const sent = pageOfMember({ ...answers, '/lucky-money/create': answer })
  const form = await openForm()
  return { form, left: () => sent('/lucky-money/create') }
}

test('what was checked is what leaves, once, and others can be told of it', async () => {
  const { form, left } = await open(() => ({ code: 0, data: { luckyMoneyNo: 'P7' } }))
  await form.check()
  expect(form.isWaiting.value).toBe(true)
  form.choose('USDT')
  Object.assign(form.wish, { totalAmount: '30', type: '1' })
  await Promise.all([form.send(codes), form.send(codes)])
  expect(await left()).toEqual([
    expect.objectContaining({
      coin: 'XRP',
      number: '3',
      totalAmount: '25.5',
      expiration: '2',
      type: '3',
      password: 'lucky',
      emailCode: '11',
      phoneCode: '22',
    }),
  ])
  expect(form.sent.value).toMatchObject({ luckyMoneyNo: 'P7', password: 'lucky' })
  expect([form.isWaiting.value, form.wish.totalAmount]).toEqual([false, ''])
})

test.each([
  ['a wrong code', { code: 501, msg: 'Wrong code' }, true],
  ['another reason', { code: 500, msg: 'Not today' }, false],
])('a packet that is refused for %s stays in the form', async (_, answer, isWaiting) => {
  const { form, left } = await open(() => answer)
  await form.check()
  await form.send(codes)
  await flushPromises()
  expect([form.isWaiting.value, form.wish.totalAmount, form.sent.value]).toEqual([
    isWaiting,
    '25.5',
    undefined,
  ])
  await form.send(codes)
  expect(await left()).toHaveLength(2)
})

test('leads to the packets that were sent when the outcome is unknown', async () => {
  const { form } = await open(() => undefined)
  await form.check()
  void form.send(codes)
  const button = await vi.waitUntil(() => document.querySelector<HTMLElement>('[role=dialog] button'))
  expect([form.isWaiting.value, form.sent.value]).toEqual([false, undefined])
  button.click()
  await flushPromises()
  expect(replace.mock.calls).toEqual([[routes.activities.redPacketRecords({ tab: 'send' })]])
})
