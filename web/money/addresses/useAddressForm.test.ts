/*
 * Drives the address form against a fake exchange that answers the coin list and the address book
 * at once but leaves address checks pending. The tests answer those through `checks`, in whatever
 * order they need, and read from `saved` what would have been stored. That makes visible what the
 * form does while a check is under way, refused or lost.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { openScreen, testPage } from '../../testing'
import { useAddressForm } from './useAddressForm'

/**
 * The first network is closed for withdrawals, so a form that simply took the first would fail.
 */
const networks = [
  ['MATIC', 'IS_FALSE'],
  ['TRC20', 'IS_TRUE'],
  ['ERC20', 'IS_TRUE'],
].map(([protocol, isWithdraw]) => ({ coinName: 'Tether', protocol, protocolName: protocol, isWithdraw }))

/**
 * One entry per request to save, such as "add TRC20 T1", with the tag at the end if there is one.
 */
let saved: string[]
/** The exchange saves the address, but its response is lost. */
let isLost: boolean
/** Pending address checks, resolved by the test. */
let checks: { name: string; respond(code?: number): Promise<unknown> }[]

beforeEach(() => {
  saved = []
  checks = []
  isLost = false
})

async function open(id?: string) {
  testPage(async (request) => {
    const { url } = request
    if (url.includes('/uc/coin/list'))
      return {
        body: { code: 0, data: { coinList: [{ unit: 'USDT', name: 'Tether' }], coinextList: networks } },
      }
    const { protocol, address, tag } = Object.fromEntries(new URLSearchParams(await request.text()))
    if (url.includes('address-book/page'))
      return {
        body: {
          code: 0,
          data: { records: [{ id: 7, address: 'T1', protocol: 'TRC20', tag: 'mine' }], pages: 1 },
        },
      }
    if (url.includes('check-address'))
      return new Promise((resolve) =>
        checks.push({
          name: `${protocol} ${address}`,
          // Without a code the request resolves to undefined, which stands for a lost response.
          // Flushing lets the form react before the test goes on.
          respond(code) {
            resolve(code === undefined ? undefined : { body: { code } })
            return flushPromises()
          },
        }),
      )
    saved.push(`${url.includes('edit') ? 'edit' : 'add'} ${protocol} ${address} ${tag ?? ''}`.trim())
    return isLost ? undefined : { body: { code: 0 } }
  })
  const form = openScreen(() => useAddressForm('USDT', id))
  // The coin list has to arrive first, as the form takes its network from it.
  await flushPromises()
  return form
}

test('preselects the first network that is open for withdrawals', async () => {
  const { entered } = await open()
  expect(entered.protocol).toBe('TRC20')
})

test('saves an address once, after it was checked on its network', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const { entered, isInvalid, check, save } = await open()
  entered.address = 'T1'
  void check()
  await flushPromises()
  entered.protocol = 'ERC20'
  // This approval is for TRC20, but the form has moved on to ERC20, so saving needs another check.
  await checks[0]?.respond(0)
  void save()
  // The second call falls into the first and must not add a third check.
  void save()
  await flushPromises()
  expect(checks.map(({ name }) => name)).toEqual(['TRC20 T1', 'ERC20 T1'])
  await checks[1]?.respond(500)
  expect([isInvalid.value, saved]).toEqual([true, []])

  // The refusal applied to ERC20; changing the network withdraws it.
  entered.protocol = 'TRC20'
  expect(isInvalid.value).toBe(false)
  void save()
  await flushPromises()
  await checks[2]?.respond(0)
  // Already saved, so `saved` must keep its single entry.
  void save()
  await flushPromises()
  expect(saved).toEqual(['add TRC20 T1'])
  vi.useRealTimers()
})

test("doesn't save an address when its check is lost", async () => {
  const { entered, isInvalid, save } = await open()
  entered.address = 'T1'
  void save()
  await flushPromises()
  await checks[0]?.respond()
  // A lost check proves nothing: the address isn't marked invalid, but it isn't saved either.
  expect([isInvalid.value, saved]).toEqual([false, []])
})

test('keeps the unchanged fields of an edited entry', async () => {
  const { entered, save } = await open('7')
  // Clearing the tag "mine" must reach the exchange, while address and network stay as stored.
  entered.tag = ''
  void save()
  await flushPromises()
  await checks[0]?.respond(0)
  expect(saved).toEqual(['edit TRC20 T1'])
})

test('leads back to the address book when the outcome is unknown', async () => {
  isLost = true
  const { entered, saving, save } = await open()
  entered.address = 'T1'
  void save()
  await flushPromises()
  await checks[0]?.respond(0)
  const button = await vi.waitUntil(() => document.querySelector<HTMLElement>('[role=dialog] button'))
  button.click()
  await flushPromises()
  // Still busy after the dialog, so the entry can't be sent a second time.
  expect([saved.length, saving.busy.value]).toEqual([1, true])
})
