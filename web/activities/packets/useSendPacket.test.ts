/*
 * Drives the send form from filling in to the reply, with the exchange's responses replaced by
 * fixed ones. `openForm` fills in a valid draft, and `openWithResponse` decides how the create
 * request ends: sent, refused or with no reply. The tests then compare the requests that went out
 * with the state the form is left in.
 */
import { routes } from '@common/routes'
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { testMemberPage } from '../../verification/testing'
import { openScreen } from '../../testing'
import { useSendPacket } from './useSendPacket'

/**
 * `vi.mock` is moved above the imports, so the function that its factory uses has to be created in
 * `vi.hoisted`.
 */
const { replace } = vi.hoisted(() => ({ replace: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), pages: { replace } }))

/**
 * At a rate of 2, the 25.5 XRP of the form are worth 51 USDT, well over the minimum of 10 and
 * within the balance of 100.
 */
const createWallet = (coinId: string, balance: string) => ({
  coinId,
  balance,
  coin: { unit: coinId, name: coinId, usdRate: 2 },
})
const responses = {
  '/uc/asset/wallet': { code: 0, data: [createWallet('USDT', '50'), createWallet('XRP', '100')] },
}
const codes = { mail: '11', phone: '22', google: '' }

async function openForm() {
  const form = openScreen(useSendPacket)
  // Without loaded coins, `check` would ask for a coin and never reach the confirmation.
  await vi.waitUntil(() => form.coins.data)
  form.choose('XRP')
  Object.assign(form.draft, {
    number: '3',
    totalAmount: '25.5',
    expiration: '2',
    type: '3',
    password: 'lucky',
  })
  return form
}

/** Opens a form with 25.5 XRP for three people with a code. `response` is what the exchange replies. */
async function openWithResponse(response: () => object | undefined) {
  const sent = testMemberPage({ ...responses, '/lucky-money/create': response })
  const form = await openForm()
  return { form, sentRequests: () => sent('/lucky-money/create') }
}

test('sends the checked packet once, unaffected by later changes', async () => {
  const { form, sentRequests } = await openWithResponse(() => ({ code: 0, data: { luckyMoneyNo: 'P7' } }))
  await form.check()
  expect(form.isConfirming.value).toBe(true)
  // These changes come after the check, so the request below must still carry XRP and 25.5.
  form.choose('USDT')
  Object.assign(form.draft, { totalAmount: '30', type: '1' })
  // Two sends at the same moment stand for a double click; just one request may result.
  await Promise.all([form.send(codes), form.send(codes)])
  expect(await sentRequests()).toEqual([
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
  expect([form.isConfirming.value, form.draft.totalAmount]).toEqual([false, ''])
})

test.each([
  ['a wrong code', { code: 501, msg: 'Wrong code' }, true],
  ['another reason', { code: 500, msg: 'Not today' }, false],
])('keeps the form filled in after a refusal for %s', async (_, response, isConfirming) => {
  const { form, sentRequests } = await openWithResponse(() => response)
  await form.check()
  await form.send(codes)
  await flushPromises()
  expect([form.isConfirming.value, form.draft.totalAmount, form.sent.value]).toEqual([
    isConfirming,
    '25.5',
    undefined,
  ])
  // The confirmed packet is kept after a refusal, even when the confirmation has closed, so a
  // second send makes a second request.
  await form.send(codes)
  expect(await sentRequests()).toHaveLength(2)
})

test('leads to the sent packets when the outcome is unknown', async () => {
  const { form } = await openWithResponse(() => undefined)
  await form.check()
  // Not awaited, as the test goes on to press the button in the dialog that `send` brings up.
  void form.send(codes)
  const button = await vi.waitUntil(() => document.querySelector<HTMLElement>('[role=dialog] button'))
  expect([form.isConfirming.value, form.sent.value]).toEqual([false, undefined])
  button.click()
  await flushPromises()
  expect(replace.mock.calls).toEqual([[routes.activities.redPacketRecords({ tab: 'send' })]])
})
