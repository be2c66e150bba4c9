/*
 * Checks the rules for a new packet by changing one valid draft a field at a time and reading
 * which field `problemWith` names first. The first row leaves the draft as it is and expects no
 * problem.
 */
import { expect, test } from 'vitest'
import { emptyDraft, problemWith, type PacketCoin, type PacketDraft } from './newPacket'

/**
 * At this rate 0.0002 BTC is worth exactly 10 USDT and passes, while 0.0001 BTC is worth 5 and
 * fails.
 */
const bitcoin: PacketCoin = { unit: 'BTC', balance: '0.5', rate: 50_000 }
const draft: PacketDraft = { ...emptyDraft, number: '1000', totalAmount: '0.5', expiration: '7' }

test.each<[Partial<PacketDraft>, string | undefined]>([
  [{}, undefined],
  [{ number: '', totalAmount: '' }, 'number'],
  [{ totalAmount: '.' }, 'totalAmount'],
  [{ expiration: '' }, 'expiration'],
  [{ totalAmount: '0.5001', number: '0' }, 'totalAmount'],
  [{ totalAmount: '0.0002' }, undefined],
  [{ totalAmount: '0.0001' }, 'totalAmount'],
  [{ number: '1001' }, 'number'],
  [{ number: '0' }, 'number'],
  [{ expiration: '8' }, 'expiration'],
  [{ expiration: '0' }, 'expiration'],
  [{ type: '3' }, 'password'],
  [{ type: '3', password: 'abc' }, 'password'],
  [{ type: '3', password: '新年快乐' }, undefined],
  [{ type: '2', password: 'abc' }, undefined],
])('with %o, the first invalid field is %s', (change, field) => {
  expect(problemWith({ ...draft, ...change }, bitcoin)?.field).toBe(field)
})

test('asks for a coin when none is available', () => {
  expect(problemWith(draft, undefined)).toMatchObject({ fieldName: 'bizhong' })
})
