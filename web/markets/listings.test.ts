import type { RankItem } from '@common/records/markets'
import { expect, test } from 'vitest'
import { announced, rowsOf } from './listings'

test('a coin opens by the clock of the exchange, however wrong the phone is', () => {
  const coin = { unit: 'NEW', name: 'New', onlineTime: 5000 }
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
