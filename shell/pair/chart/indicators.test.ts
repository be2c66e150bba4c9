/*
 * Checks how indicators are selected, read back from the chart's studies and turned into chart
 * calls. A selection has two groups, `main` and `sub`.
 */
import { expect, test } from 'vitest'
import { indicatorCalls, parseIndicators, toggleIndicator } from './indicators'

test('replaces the oldest of three indicators', () => {
  // The list runs from oldest to newest: MA gives way and SAR joins at the end.
  expect(toggleIndicator(['MA', 'EMA', 'BOLL'], 'SAR')).toEqual(['EMA', 'BOLL', 'SAR'])
  expect(toggleIndicator(['MA', 'EMA', 'BOLL'], 'EMA')).toEqual(['MA', 'BOLL'])
})

test('skips unknown studies', () => {
  // Studies go by names of their own: Bollinger Bands becomes BOLL, while RSI, an indicator below,
  // is unknown as a study name.
  const studies = [{ name: 'Volume' }, { name: 'Bollinger Bands' }, { name: 'Fishing' }, { name: 'RSI' }, {}]
  expect(parseIndicators(studies)).toEqual({ main: ['BOLL'], sub: ['Volume'] })
  expect(parseIndicators('nonsense')).toEqual({ main: [], sub: [] })
})

const volume = { main: [], sub: ['Volume'] }

test.each([
  ['empty', volume, { main: [], sub: [] }, ['removeAllStudies']],
  ['unchanged', volume, volume, []],
  ['extended by one', volume, { main: ['MA'], sub: ['Volume'] }, ['createStudy MA']],
  ['another one', volume, { main: [], sub: ['RSI'] }, ['removeStudy Volume', 'createStudy RSI']],
  [
    'one instead of a whole group',
    { main: ['MA', 'SAR'], sub: ['RSI'] },
    { main: [], sub: ['RSI', 'CCI'] },
    ['removeStudy MA', 'removeStudy SAR', 'createStudy CCI'],
  ],
])('sends the fewest calls to the chart when the selection is %s', (_, before, after, calls) => {
  // Only a wholly empty selection uses `removeAllStudies`. In the last case RSI stays, so MA and
  // SAR go one by one.
  expect(indicatorCalls(before, after).map((call) => call.join(' '))).toEqual(calls)
})
