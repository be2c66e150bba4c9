import type { RankItem } from '@common/records/markets'
import { expect, onTestFinished, test, vi } from 'vitest'
import { announced, rowsOf, timeUntil } from './listings'

const coin = { unit: 'NEW', name: 'New', onlineTime: 5000 }

test('a coin opens by the clock of the exchange, however wrong the phone is', () => {
  expect(announced({ newCoinList: [coin], currentTime: 2000 }, 900_000)[0]?.opensAt).toBe(903_000)
  expect(announced({ currentTime: 2000 })).toEqual([])
})

test('only coins that still wait for their opening count down', () => {
  const ranking = Array.from({ length: 25 }, (_, place) => ({ symbol: `C${place}` }) as RankItem)
  const coming = ['C0', 'C1', 'C24'].map((unit) => ({ unit, name: unit, onlineTime: 0, opensAt: 0 }))
  const rows = rowsOf(ranking, coming, ({ unit }) => unit === 'C1')
  expect(rows).toHaveLength(20)
  expect(rows.filter(({ opening }) => opening).map(({ symbol }) => symbol)).toEqual(['C0'])
})

test('a count-down goes on when the clock of the phone is put right', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const [opening] = announced({ newCoinList: [coin], currentTime: 2000 })
  vi.setSystemTime(Date.now() - 3_600_000)
  expect(opening && timeUntil(opening)).toBe(3000)
})
