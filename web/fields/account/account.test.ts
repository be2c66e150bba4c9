import type { Country } from '@common/records/member'
import { expect, test } from 'vitest'
import { china, countries, turkey, us, vietnam } from '../countries/testing'
import { type Clues, likelyCountry, likelyKind, nameFault } from './account'

const remembered = { type: 'phone', country: '越南' } as const
test.each<[string, Clues, string, Country | undefined]>([
  ['nothing is known', {}, 'phone', undefined],
  ['he is abroad', { location: 'US' }, 'mail', us],
  ['he is at home', { location: 'CN' }, 'phone', china],
  ['he was here before', { location: 'US', remembered }, 'phone', vietnam],
  ['he has chosen himself', { chosenKind: 'phone', chosenCountry: turkey, location: 'US' }, 'phone', turkey],
  ['registration knows how he is called', { expectedKind: 'phone', location: 'US' }, 'phone', us],
])('kind and country of an account when %s', (_, clues, kind, home) => {
  expect(likelyKind(clues)).toBe(kind)
  expect(likelyCountry(countries, clues)).toBe(home)
})

test.each([
  ['phone', '', 'shoujhaomashur'],
  ['phone', '138', undefined],
  ['mail', '', 'emailisnull'],
  ['mail', 'anna', 'shurzhengqyoux'],
] as const)('an account by %s called "%s" is refused with %s', (kind, name, text) => {
  expect(nameFault(kind, name)).toBe(text)
})
