import { expect, test } from 'vitest'
import { openScreen, testPage } from '../../testing'
import { us } from '../countries/testing'
import { type Account, useAccount } from './useAccount'

test.each([
  ['touched nothing yet', () => {}, 'mail', '1'],
  ['tapped the field', (account: Account) => account.settle(), 'phone', '1'],
  ['typed his number', (account: Account) => (account.tel = '138'), 'phone', '86'],
])('where somebody is decides only what he has left open: he has %s', async (_, act, kind, areaCode) => {
  testPage(({ url }) => ({ body: url.includes('IPCountry') ? ' US\n' : { code: 0, data: [us] } }))
  const account = openScreen(() => useAccount())
  act(account)
  await account.locate()
  await expect.poll(() => account.localCountry()).toBeDefined()
  expect(account.kind).toBe(kind)
  expect(account.country.areaCode).toBe(areaCode)
})

test('the countries are there when nobody knows where he is', async () => {
  testPage(({ url }) => (url.includes('IPCountry') ? undefined : { body: { code: 0, data: [us] } }))
  const account = openScreen(() => useAccount())
  await account.locate()
  await expect.poll(() => account.countries.list).toEqual([us])
  expect(account.country.areaCode).toBe('86')
})
