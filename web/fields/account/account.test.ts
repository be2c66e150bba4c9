import type { Country } from '@common/records/member'
import { expect, test } from 'vitest'
import { china, countries, turkey, us, vietnam } from '../countries/testing'
import { type AccountHints, guessCountry, guessKind, accountNameError } from './account'

const remembered = { type: 'phone', country: '越南' } as const
test.each<[string, AccountHints, string, Country | undefined]>([
  ['nothing is known', {}, 'phone', undefined],
  ['the user is abroad', { location: 'US' }, 'mail', us],
  ['the user is in China', { location: 'CN' }, 'phone', china],
  ['the last login is remembered', { location: 'US', remembered }, 'phone', vietnam],
  ['the user has chosen', { chosenKind: 'phone', chosenCountry: turkey, location: 'US' }, 'phone', turkey],
  ['the page was opened for a phone number', { expectedKind: 'phone', location: 'US' }, 'phone', us],
])('guesses kind and country when %s', (_, clues, kind, home) => {
  expect(guessKind(clues)).toBe(kind)
  expect(guessCountry(countries, clues)).toBe(home)
})

test.each([
  ['phone', '', 'shoujhaomashur'],
  ['phone', '138', undefined],
  ['mail', '', 'emailisnull'],
  ['mail', 'anna', 'shurzhengqyoux'],
] as const)('checks a %s account named "%s": %s', (kind, name, text) => {
  expect(accountNameError(kind, name)).toBe(text)
})
