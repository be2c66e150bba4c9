/*
 * Tests that a payment shows only for the network and member it was loaded for. Each request for
 * an address stays pending until the test answers it by its index, so answers can arrive late or
 * for a network no longer chosen. A payment is compared as one text of protocol, address and memo.
 */
import type { CoinNetwork } from '@common/records/wallets'
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { dropSession, keepSession } from '../../requests/session'
import { openScreen, testPage } from '../../testing'
import { useDepositAddress } from './useDepositAddress'

const network = (protocol: string, fields: Partial<CoinNetwork> = {}) => ({
  coinName: 'Tether',
  protocol,
  isRecharge: 'IS_TRUE',
  ...fields,
})
/**
 * TON has a shared address, AVAXC is closed for deposits, and BTC belongs to another coin by its
 * coinName.
 */
const coinextList = [
  network('TRC20'),
  network('ERC20'),
  network('TON', { memoAddress: 'shared' }),
  network('AVAXC', { isRecharge: 'IS_FALSE' }),
  { ...network('BTC'), coinName: 'Bitcoin' },
]

/** Opens the deposit page of USDT. The test resolves the requests for addresses. */
async function open(protocol: string) {
  const pendingRequests: { name: string; respond(body?: object): Promise<unknown> }[] = []
  testPage(async (request) => {
    const { url } = request
    if (url.includes('/uc/coin/list'))
      return { body: { code: 0, data: { coinList: [{ unit: 'USDT', name: 'Tether' }], coinextList } } }
    const action = url.includes('address-read') ? 'read' : 'create'
    const protocol = new URLSearchParams(await request.text()).get('protocol')
    // Left open and listed in the order sent, which is what the indexes in the tests refer to.
    return new Promise((resolve) =>
      pendingRequests.push({
        name: `${action} ${protocol}`,
        // Without a body the request resolves to undefined, which stands for a missing answer.
        // Flushing lets the composable react before the test goes on.
        respond(body) {
          resolve(body && { body })
          return flushPromises()
        },
      }),
    )
  })
  // The member must be logged in before the screen opens, or the networks don't load.
  keepSession({ token: 'token', id: 1 })
  const page = openScreen(() => useDepositAddress('USDT', protocol))
  await flushPromises()
  return {
    pendingRequests,
    page,
    async choose(chosen: string) {
      const found = page.networks.data?.find((each) => each.protocol === chosen)
      if (found) page.choose(found)
      await flushPromises()
    },
    sentRequests: () => pendingRequests.map(({ name }) => name),
    shownPayment: () => {
      const { network: on, address, memo } = page.payment.value ?? {}
      return on && [on.protocol, address, memo].join(' ').trim()
    },
  }
}
const addressResponse = (address: string) => ({ code: 0, data: { address } })

test('never shows a late address for another network', async () => {
  const { pendingRequests, choose, shownPayment } = await open('TRC20')
  await pendingRequests[0]?.respond(addressResponse('T1'))
  expect(shownPayment()).toBe('TRC20 T1')
  await choose('ERC20')
  expect(shownPayment()).toBeUndefined()
  await choose('TRC20')
  // Request 1 was sent for ERC20, but TRC20 is chosen again, so its address must not appear.
  await pendingRequests[1]?.respond(addressResponse('0x1'))
  expect(shownPayment()).toBeUndefined()
  await choose('ERC20')
  // Request 2 asked for TRC20 while ERC20 is shown; only request 3 may fill the payment.
  await pendingRequests[2]?.respond(addressResponse('T1'))
  expect(shownPayment()).toBeUndefined()
  await pendingRequests[3]?.respond(addressResponse('0x1'))
  expect(shownPayment()).toBe('ERC20 0x1')
})

test("requires a login, and never shows the previous member's address", async () => {
  const { pendingRequests, page, shownPayment } = await open('TRC20')
  await pendingRequests[0]?.respond(addressResponse('T1'))
  dropSession()
  await flushPromises()
  expect([page.networks.needsLogin, shownPayment()]).toEqual([true, undefined])
  keepSession({ token: 'other', id: 2 })
  await flushPromises()
  expect(shownPayment()).toBeUndefined()
  // The new login has loaded the networks again, and with them sent a second read.
  await pendingRequests[1]?.respond(addressResponse('T2'))
  expect(shownPayment()).toBe('TRC20 T2')
})

test('shows a shared address only with its memo', async () => {
  const { pendingRequests, choose, shownPayment } = await open('TON')
  expect(shownPayment()).toBeUndefined()
  await pendingRequests[0]?.respond(addressResponse('123'))
  expect(shownPayment()).toBe('TON shared 123')
  await choose('TRC20')
  expect(shownPayment()).toBeUndefined()
})

test('creates a missing address, and can retry when that fails', async () => {
  const { pendingRequests, page, sentRequests, shownPayment } = await open('TRC20')
  await pendingRequests[0]?.respond({ code: 0 })
  // An answer without an address made the composable send a create by itself. This one gets no
  // answer, which ends the loading.
  await pendingRequests[1]?.respond()
  expect([page.isLoading.value, shownPayment()]).toEqual([false, undefined])
  void page.create()
  await flushPromises()
  await pendingRequests[2]?.respond(addressResponse('T1'))
  expect(shownPayment()).toBe('TRC20 T1')
  expect(sentRequests()).toEqual(['read TRC20', 'create TRC20', 'create TRC20'])
})

test('ignores an address that was created for another network', async () => {
  const { pendingRequests, choose, sentRequests, shownPayment } = await open('TRC20')
  await choose('ERC20')
  await pendingRequests[0]?.respond({ code: 500 })
  // The refused read for TRC20 is outdated and must not lead to a create.
  expect(sentRequests()).toEqual(['read TRC20', 'read ERC20'])
  await pendingRequests[1]?.respond({ code: 500 })
  await choose('TON')
  // Request 2 is the create for ERC20, which followed the refused read; TON was chosen meanwhile.
  await pendingRequests[2]?.respond(addressResponse('0x1'))
  expect(shownPayment()).toBeUndefined()
})

test.each(['AVAXC', 'BTC', ''])('on "%s", USDT has no address', async (protocol) => {
  const { page, sentRequests } = await open(protocol)
  expect(page.payment.value).toBeUndefined()
  // A closed, foreign or unknown network sends no request for an address.
  expect(sentRequests()).toEqual([])
})
