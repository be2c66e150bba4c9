import { afterEach, expect, test } from 'vitest'
import { effectScope } from 'vue'
import { testPage } from '../../testing'
import { us } from '../countries/testing'
import { type Account, useAccount } from './useAccount'

let screen = effectScope()
afterEach(() => screen.stop())

function openedAccount(): Account {
  screen = effectScope()
  const account = screen.run(() => useAccount())
  if (!account) throw new Error('the screen is closed')
  return account
}

test.each([
  ['touched nothing yet', () => {}, 'mail', '1'],
  ['tapped the field', (account: Account) => account.settle(), 'phone', '1'],
  ['typed his number', (account: Account) => (account.tel = '138'), 'phone', '86'],
])('where somebody is decides only what he has left open: he has %s', async (_, act, kind, areaCode) => {
  testPage(({ url }) => ({ body: url.includes('IPCountry') ? ' US\n' : { code: 0, data: [us] } }))
  const account = openedAccount()
  act(account)
  await account.locate()
  await expect.poll(() => account.localCountry()).toBeDefined()
  expect(account.kind).toBe(kind)
  expect(account.country.areaCode).toBe(areaCode)
})

test('the countries are there when nobody knows where he is', async () => {
  testPage(({ url }) => (url.includes('IPCountry') ? undefined : { body: { code: 0, data: [us] } }))
  const account = openedAccount()
  await account.locate()
  await expect.poll(() => account.countries.list).toEqual([us])
  expect(account.country.areaCode).toBe('86')
})
