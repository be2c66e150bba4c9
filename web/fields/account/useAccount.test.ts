import { expect, test } from 'vitest'
import { openScreen, testPage } from '../../testing'
import { us } from '../countries/testing'
import { type Account, useAccount } from './useAccount'

test.each([
  ["hasn't touched anything", () => {}, 'mail', '1'],
  ['has tapped the field', (account: Account) => account.confirmKind(), 'phone', '1'],
  ['has typed a number', (account: Account) => (account.tel = '138'), 'phone', '86'],
])('uses the location only for what is still open when the user %s', async (_, act, kind, areaCode) => {
  testPage(({ url }) => ({ body: url.includes('IPCountry') ? ' US\n' : { code: 0, data: [us] } }))
  const account = openScreen(() => useAccount())
  act(account)
  await account.locate()
  await expect.poll(() => account.localCountry()).toBeDefined()
  expect(account.kind).toBe(kind)
  expect(account.country.areaCode).toBe(areaCode)
})

test('loads the countries when the location is unknown', async () => {
  testPage(({ url }) => (url.includes('IPCountry') ? undefined : { body: { code: 0, data: [us] } }))
  const account = openScreen(() => useAccount())
  await account.locate()
  await expect.poll(() => account.countries.list).toEqual([us])
  expect(account.country.areaCode).toBe('86')
})
