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

/** The address page of USDT. Questions about an address wait until the test answers them. */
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

test('an address that comes too late is never shown for another network', async () => {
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

test('a guest is asked to log in, and nobody sees the address of the last member', async () => {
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

test('the shared address of a network counts only together with the memo', async () => {
  const { questions, choose, shown } = await open('TON')
  expect(shown()).toBeUndefined()
  await questions[0]?.answer(found('123'))
  expect(shown()).toBe('TON shared 123')
  await choose('TRC20')
  expect(shown()).toBeUndefined()
})

test('who has no address yet gets one, and can try again when that fails', async () => {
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

test('an address that is made too late belongs to nobody else either', async () => {
  const { questions, choose, asked, shown } = await open('TRC20')
  await choose('ERC20')
  await questions[0]?.answer({ code: 500 })
  expect(asked()).toEqual(['read TRC20', 'read ERC20'])
  await questions[1]?.answer({ code: 500 })
  await choose('TON')
  await questions[2]?.answer(found('0x1'))
  expect(shown()).toBeUndefined()
})

test.each(['AVAXC', 'BTC', ''])('on "%s" USDT has no address to pay to', async (protocol) => {
  const { page, asked } = await open(protocol)
  expect(page.payment.value).toBeUndefined()
  expect(asked()).toEqual([])
})
