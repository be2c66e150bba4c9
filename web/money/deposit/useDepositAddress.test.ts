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
const coinextList = [
  network('TRC20'),
  network('ERC20'),
  network('TON', { memoAddress: 'shared' }),
  network('AVAXC', { isRecharge: 'IS_FALSE' }),
  { ...network('BTC'), coinName: 'Bitcoin' },
]

/** Opens the deposit page of USDT. The test resolves the requests for addresses. */
async function open(protocol: string) {
  const questions: { about: string; answer(body?: object): Promise<unknown> }[] = []
  testPage(async (request) => {
    const { url } = request
    if (url.includes('/uc/coin/list'))
      return { body: { code: 0, data: { coinList: [{ unit: 'USDT', name: 'Tether' }], coinextList } } }
    const way = url.includes('address-read') ? 'read' : 'create'
    const protocol = new URLSearchParams(await request.text()).get('protocol')
    return new Promise((resolve) =>
      questions.push({
        about: `${way} ${protocol}`,
        answer(body) {
          resolve(body && { body })
          return flushPromises()
        },
      }),
    )
  })
  keepSession({ token: 'token', id: 1 })
  const page = openScreen(() => useDepositAddress('USDT', protocol))
  await flushPromises()
  return {
    questions,
    page,
    async choose(chosen: string) {
      const found = page.networks.data?.find((each) => each.protocol === chosen)
      if (found) page.choose(found)
      await flushPromises()
    },
    asked: () => questions.map(({ about }) => about),
    shown: () => {
      const { network: on, address, memo } = page.payment.value ?? {}
      return on && [on.protocol, address, memo].join(' ').trim()
    },
  }
}
const found = (address: string) => ({ code: 0, data: { address } })

test('never shows a late address for another network', async () => {
  const { questions, choose, shown } = await open('TRC20')
  await questions[0]?.answer(found('T1'))
  expect(shown()).toBe('TRC20 T1')
  await choose('ERC20')
  expect(shown()).toBeUndefined()
  await choose('TRC20')
  await questions[1]?.answer(found('0x1'))
  expect(shown()).toBeUndefined()
  await choose('ERC20')
  await questions[2]?.answer(found('T1'))
  expect(shown()).toBeUndefined()
  await questions[3]?.answer(found('0x1'))
  expect(shown()).toBe('ERC20 0x1')
})

test("requires a log-in, and never shows the previous member's address", async () => {
  const { questions, page, shown } = await open('TRC20')
  await questions[0]?.answer(found('T1'))
  dropSession()
  await flushPromises()
  expect([page.networks.needsLogin, shown()]).toEqual([true, undefined])
  keepSession({ token: 'other', id: 2 })
  await flushPromises()
  expect(shown()).toBeUndefined()
  await questions[1]?.answer(found('T2'))
  expect(shown()).toBe('TRC20 T2')
})

test('shows a shared address only with its memo', async () => {
  const { questions, choose, shown } = await open('TON')
  expect(shown()).toBeUndefined()
  await questions[0]?.answer(found('123'))
  expect(shown()).toBe('TON shared 123')
  await choose('TRC20')
  expect(shown()).toBeUndefined()
})

test('creates a missing address, and can retry when that fails', async () => {
  const { questions, page, asked, shown } = await open('TRC20')
  await questions[0]?.answer({ code: 0 })
  await questions[1]?.answer()
  expect([page.isAsking.value, shown()]).toEqual([false, undefined])
  void page.create()
  await flushPromises()
  await questions[2]?.answer(found('T1'))
  expect(shown()).toBe('TRC20 T1')
  expect(asked()).toEqual(['read TRC20', 'create TRC20', 'create TRC20'])
})

test('ignores an address that was created for another network', async () => {
  const { questions, choose, asked, shown } = await open('TRC20')
  await choose('ERC20')
  await questions[0]?.answer({ code: 500 })
  expect(asked()).toEqual(['read TRC20', 'read ERC20'])
  await questions[1]?.answer({ code: 500 })
  await choose('TON')
  await questions[2]?.answer(found('0x1'))
  expect(shown()).toBeUndefined()
})

test.each(['AVAXC', 'BTC', ''])('on "%s", USDT has no address', async (protocol) => {
  const { page, asked } = await open(protocol)
  expect(page.payment.value).toBeUndefined()
  expect(asked()).toEqual([])
})
