import { expect, test } from 'vitest'
import { check_email } from './mailAddress'

test.each([
  ['a@b.co', true],
  ['first.last-name@mail.example.com', true],
  ['a@b.c', false], // too short
  ['anna@example', false],
  ['anna+shop@example.com', false],
  ['anna..lin@example.com', false],
  [' anna@example.com', false],
])('accepts "%s": %s', (address, isValid) => {
  expect(check_email(address)).toBe(isValid)
})
