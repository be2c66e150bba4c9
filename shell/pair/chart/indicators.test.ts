import { expect, test } from 'vitest'
import { indicatorCalls, indicatorsOf, toggleIndicator } from './indicators'

test('a fourth indicator takes the place of the oldest', () => {
  expect(toggleIndicator(['MA', 'EMA', 'BOLL'], 'SAR')).toEqual(['EMA', 'BOLL', 'SAR'])
  expect(toggleIndicator(['MA', 'EMA', 'BOLL'], 'EMA')).toEqual(['MA', 'BOLL'])
})

test('studies that nobody can choose are left out', () => {
  const studies = [{ name: 'Volume' }, { name: 'Bollinger Bands' }, { name: 'Fishing' }, { name: 'RSI' }, {}]
  expect(indicatorsOf(studies)).toEqual({ main: ['BOLL'], sub: ['Volume'] })
  expect(indicatorsOf('nonsense')).toEqual({ main: [], sub: [] })
})

const volume = { main: [], sub: ['Volume'] }

test.each([
  ['nothing', volume, { main: [], sub: [] }, ['removeAllStudies']],
  ['the same', volume, volume, []],
  ['one more', volume, { main: ['MA'], sub: ['Volume'] }, ['createStudy MA']],
  ['another one', volume, { main: [], sub: ['RSI'] }, ['removeStudy Volume', 'createStudy RSI']],
  [
    'one in place of a whole group',
    { main: ['MA', 'SAR'], sub: ['RSI'] },
    { main: [], sub: ['RSI', 'CCI'] },
    ['removeStudy MA', 'removeStudy SAR', 'createStudy CCI'],
  ],
])('when %s is chosen, the chart changes as little as it can', (_, before, after, calls) => {
  expect(indicatorCalls(before, after).map((call) => call.join(' '))).toEqual(calls)
})
