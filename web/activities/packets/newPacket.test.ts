import { expect, test } from 'vitest'
import { emptyWish, problemWith, type Purse, type Wish } from './newPacket'

const bitcoin: Purse = { coin: 'BTC', balance: '0.5', rate: 50_000 }
const wish: Wish = { ...emptyWish, number: '1000', totalAmount: '0.5', expiration: '7' }

test.each<[Partial<Wish>, string | undefined]>([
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
])('%o: what is wrong is %s', (change, at) => {
  expect(problemWith({ ...wish, ...change }, bitcoin)?.at).toBe(at)
})

test('somebody without coins sends nothing', () => {
  expect(problemWith(wish, undefined)).toMatchObject({ asked: 'bizhong' })
})
