/*
 * Checks how the outcome of a transfer is shown, depending on the response and on whether the page
 * is still open. Known outcomes give a toast, and an unknown one gives a dialog and then the
 * records, unless the user has left.
 */
import type { Envelope } from '@common/backend/endpoint'
import { startScreen } from '@kit'
import { shownToast } from '@kit/screen/notices'
import { popups } from '@kit/screen/popups'
import { beforeEach, expect, test, vi } from 'vitest'
import { restore } from '../session/restore'
import { testShell } from '../testing'
import { popups as shared } from '../views/popups'
import { showTransferOutcome } from './transferOutcome'

beforeEach(async () => {
  testShell()
  await restore()
  // An empty page stands in for the dialog, as the tests only count and close popups.
  const page = async () => ({ default: { render: () => null } })
  void startScreen({ pages: { [shared.dialog.path]: page }, tabs: [] })
  shownToast.value = undefined
})

const unknown: Envelope = { code: 500, msg: 'Unknown', isLost: true, isUnknown: true }

test.each<[string, boolean, Envelope, string, number]>([
  ['still open', true, { code: 0 }, 'Sent', 0],
  ['still open', true, { code: 5 }, 'Not sent', 0],
  ['still open', true, unknown, '', 1],
  ['closed', false, { code: 0 }, 'Sent', 0],
  ['closed', false, { code: 5, msg: 'Too much' }, 'Too much', 0],
  ['closed', false, unknown, 'Unknown', 0],
])(
  'on a page that is %s (%s), %o shows "%s" and opens the records %i times',
  async (_, isShown, response, text, times) => {
    const showBills = vi.fn()
    // Not awaited yet: with an unknown outcome it waits until the dialog is closed below.
    const finished = showTransferOutcome(response, {
      page: { isShown: () => isShown },
      done: 'Sent',
      failed: 'Not sent',
      showBills,
    })
    // The dialog and the records belong together, so one number serves for both.
    expect(popups).toHaveLength(times)
    popups[0]?.window.close()
    await finished
    expect(shownToast.value?.text ?? '').toContain(text)
    expect(showBills).toHaveBeenCalledTimes(times)
  },
)
