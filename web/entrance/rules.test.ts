import type { Country } from '@common/records/member'
import { expect, test } from 'vitest'
import { type Clues, likelyCountry, likelyKind, nameFault } from './account'
import { typeInto } from '../fields/cells'
import { findCountries, namedIn } from '../fields/countries/search'
import { channelsOf, otherChannel, readLoginAnswer } from './loginAnswer'
import {
  check_card,
  check_email,
  check_password,
  formatDate,
  getDigits,
  intEmail,
  isNumber,
} from './validate'

test.each([
  ['a@b.co', true],
  ['first.last-name@mail.example.com', true],
  ['a@b.c', false], // too short
  ['anna@example', false],
  ['anna+shop@example.com', false],
  ['anna..lin@example.com', false],
  [' anna@example.com', false],
])('the address "%s" is taken: %s', (address, isTaken) => {
  expect(check_email(address)).toBe(isTaken)
})

test.each([
  ['11010519491231002X', true],
  ['11010519491231002x', false],
  ['110105194912310021', false], // wrong check character
  ['99010519491231002X', false], // no such region
  ['440524201101010014', false], // born too late
  ['', false],
])('the identity card "%s" can exist: %s', (number, isRight) => {
  expect(check_card(number)).toBe(isRight)
})

test('odd values are read as the screens expect', () => {
  expect(['Abcdefg1', 'Abcdefg1!', 'Abcdefghijkl1', 'abcdefg1'].map(check_password)).toEqual([
    true,
    false,
    false,
    false,
  ])
  expect(['', '12.5', '1a2', '1..2', '-1'].map(isNumber)).toEqual([true, true, true, false, false])
  expect([1.25, 100, '3.'].map(getDigits)).toEqual([2, 0, 0])
  expect(formatDate(new Date(2024, 2, 5, 9, 7, 3).getTime())).toBe('2024/3/5 9:7:3')
  expect(intEmail('anna@example.com')).toBe('a****@example.com')
})

const country = (twoCode: string, areaCode: string, zhName: string, enName: string) =>
  ({ twoCode, areaCode, zhName, enName, name: zhName }) as Country
const china = country('CN', '86', '中国', 'China')
const turkey = country('TR', '90', '土耳其', 'Türkiye')
const us = country('US', '1', '美国', 'United States')
const samoa = country('AS', '1684', '美属萨摩亚', 'American Samoa')
const vietnam = country('VN', '84', '越南', 'Vietnam')
const countries = [china, turkey, us, samoa, vietnam]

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
  ['en_US', 'turkiye', ['TR']],
  ['vi_VN', 'viet nam', ['VN']],
  ['vi_VN', 'Tho Nhi Ky', ['TR']],
  ['ko_KR', '미국', ['US']],
  ['zh_CN', '美', ['US', 'AS']],
  ['en_US', '+1', ['US', 'AS']],
  ['en_US', '0090', ['TR']],
  ['en_US', 'us', ['US']],
  ['en_US', 'nowhere', []],
])('in %s "%s" finds %j', (langCode, words, codes) => {
  const found = findCountries(namedIn(langCode, countries), words)
  expect(found.map(({ country: { twoCode } }) => twoCode)).toEqual(codes)
})

test.each([
  ['phone', '', 'shoujhaomashur'],
  ['phone', '138', undefined],
  ['mail', '', 'emailisnull'],
  ['mail', 'anna', 'shurzhengqyoux'],
] as const)('an account by %s called "%s" is refused with %s', (kind, name, text) => {
  expect(nameFault(kind, name)).toBe(text)
})

const session = { token: 'T', key: 'K', id: 7 }
const ticket = { google: 0, phone: '138****0001', mail: '', code: 'ticket' } as const
test.each([
  [{ code: 0, data: session }, 'enter'],
  [{ code: 0 }, 'refused'], // a success without a session lets nobody in
  [{ code: 600, data: ticket }, 'secondStep'],
  [{ code: 601 }, 'captcha'],
  [{ code: 1, msg: 'no' }, 'refused'],
])('after the answer %j comes: %s', (answer, next) => {
  expect(readLoginAnswer(answer).next).toBe(next)
})

test('a second step offers what the account has, the safest first, and leads from each to the next best', () => {
  expect(channelsOf(ticket)).toEqual(['phone'])
  const all = channelsOf({ ...ticket, google: 1, mail: 'a****@example.com' })
  expect(all).toEqual(['google', 'phone', 'mail'])
  expect(all.map((channel) => otherChannel(all, channel))).toEqual(['phone', 'google', 'google'])
  expect(otherChannel(['phone'], 'phone')).toBeUndefined()
})

test.each([
  ['a digit', '......', 0, '1', '1.....', 1],
  ['the last digit', '12345.', 5, '6', '123456', 5],
  ['another digit in place of one', '12....', 0, '31', '32....', 1],
  ['a letter', '12....', 2, 'x', '12....', 2],
  ['nothing, after a deletion', '123...', 1, '', '1.3...', 1],
  ['a whole code from a message', '......', 0, '654 321', '654321', 5],
  ['more digits than there is room for', '1234..', 4, '5678', '123456', 5],
])('cells take %s', (_, before, place, typed, after, next) => {
  const cells = [...before].map((cell) => cell.replace('.', ''))
  const filled = typeInto(cells, place, typed)
  expect(filled.cells.map((cell) => cell || '.').join('')).toBe(after)
  expect(filled.next).toBe(next)
})
