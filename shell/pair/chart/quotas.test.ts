/*
 * Checks how a choice of indicators changes, how it is read from the chart's studies, and which
 * calls lead from one choice to the next.
 */
import { expect, test } from 'vitest'
import { quotaCalls, quotasOf, toggleQuota } from './quotas'

test('a fourth indicator takes the place of the oldest', () => {
  expect(toggleQuota(['MA', 'EMA', 'BOLL'], 'SAR')).toEqual(['EMA', 'BOLL', 'SAR'])
  expect(toggleQuota(['MA', 'EMA', 'BOLL'], 'EMA')).toEqual(['MA', 'BOLL'])
})

test('studies that nobody can choose are left out', () => {
  // 'Fishing' and the study without a name match nothing, and 'RSI' is only the short name of what
  // the chart page calls 'Relative Strength Index'.
  const studies = [{ name: 'Volume' }, { name: 'Bollinger Bands' }, { name: 'Fishing' }, { name: 'RSI' }, {}]
  expect(quotasOf(studies)).toEqual({ main: ['BOLL'], sub: ['Volume'] })
  expect(quotasOf('nonsense')).toEqual({ main: [], sub: [] })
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
  // Joining each call to one text, such as 'createStudy MA', lets the comparison cover the order
  // too: removals come before additions.
  expect(quotaCalls(before, after).map((call) => call.join(' '))).toEqual(calls)
})
