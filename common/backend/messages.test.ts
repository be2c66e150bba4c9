/*
 * Checks that a message's time ends up as the same number of milliseconds, whichever of three
 * forms the back end sends.
 */
import { expect, test } from 'vitest'
import { messages } from './messages'
import { parseResponse } from './parseResponse'

// The text without a zone counts as UTC+8, so 10:00 is 02:00 UTC.
test.each([1_798_596_000_000, '1798596000000', '2026-12-30 10:00:00'])(
  'parses the time of a message given as %s',
  (time) => {
    const data = { content: [{ time, title: 'Deposit', content: '' }], totalElements: 1 }
    expect(parseResponse(messages.list, { code: 0, data })).toMatchObject({
      data: { content: [{ time: Date.parse('2026-12-30T02:00:00Z') }] },
    })
  },
)
