/*
 * Passes one response to one of the notice functions per row and compares the toasts that come
 * out. The toast is a mock handed to the test runtime, and the English texts are set as the
 * dictionary before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Envelope } from '../backend/endpoint'
import { testRuntime } from '../runtime/testing'
import { setDictionary } from '../texts/translate'
import { webTexts } from '../texts/web'
import { outboxNotices, showError, showOutcome } from './outcome'

const texts = webTexts('en')
const toast = vi.fn()
beforeEach(() => {
  toast.mockClear()
  setDictionary(() => texts)
  testRuntime({ toast })
})

const lost: Envelope = { code: 500, msg: 'Connection failed', isLost: true }
/**
 * Keeps `isLost` from the spread, so the rows with it also check that `isUnknown` takes precedence
 * over the general words for a lost connection.
 */
const unknown: Envelope = { ...lost, msg: texts.outcomeUnknown, isUnknown: true }

// Each row: what is shown, the function, the response, and the expected toasts; an empty list
// means silence.
test.each<[string, (response: Envelope) => unknown, Envelope, string[]]>([
  ['an outcome', showOutcome, { code: 1, msg: 'Closed' }, ['Closed']],
  ['an outcome that the user knows (none)', showOutcome, { code: 0, msg: 'Done', isSilent: true }, []],
  ['an error', showError, { code: 1, msg: 'Closed' }, ['Closed']],
  ['an error that the user knows (none)', showError, { code: 1, msg: 'Closed', isSilent: true }, []],
  ['a lost read', showError, lost, [texts.networkError]],
  ['a change without an outcome', showError, unknown, [texts.outcomeUnknown]],
  ['a late success', outboxNotices.late, { code: 0 }, [texts.doneAfterAll]],
  [
    'a late refusal',
    outboxNotices.late,
    { code: 1, msg: 'Closed' },
    ['What you sent earlier was refused: Closed'],
  ],
  ['a change that was never sent', outboxNotices.late, lost, [texts.neverArrived]],
  ['an outcome that remains unknown', outboxNotices.late, unknown, [texts.outcomeUnknown]],
])('shows the right toast for %s', (_, show, response, toasts) => {
  show(response)
  // Comparing the flattened calls also catches a toast too many.
  expect(toast.mock.calls.flat()).toEqual(toasts)
})
