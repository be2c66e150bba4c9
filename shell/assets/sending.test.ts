/*
 * Plays through how a transfer can end, with the user still on the page or gone, and checks the
 * toast, the dialog and the way to the records.
 */
import type { Envelope } from '@common/backend/endpoint'
import { startScreen } from '@kit'
import { shownToast } from '@kit/screen/notices'
import { popups } from '@kit/screen/popups'
import { beforeEach, expect, test, vi } from 'vitest'
import { restore } from '../session/restore'
import { testShell } from '../testing'
import { popups as shared } from '../views/popups'
import { showTransferOutcome } from './sending'

// The dialog's page is an empty component: the tests only need a popup that can be opened and
// closed.
beforeEach(async () => {
  testShell()
  await restore()
  const page = async () => ({ default: { render: () => null } })
  void startScreen({ pages: { [shared.dialog.path]: page }, tabs: [] })
  // Lives outside the shell, so one row's toast would otherwise be seen by the next.
  shownToast.value = undefined
})

const unknown: Envelope = { code: 500, msg: 'Unknown', isLost: true, isUnknown: true }

// Only an unknown end with the user still there opens the dialog and then the records. An answer
// without a reason gets the form's own text, "Not sent".
test.each<[string, boolean, Envelope, string, number]>([
  ['stays', true, { code: 0 }, 'Sent', 0],
  ['stays', true, { code: 5 }, 'Not sent', 0],
  ['stays', true, unknown, '', 1],
  ['has left', false, { code: 0 }, 'Sent', 0],
  ['has left', false, { code: 5, msg: 'Too much' }, 'Too much', 0],
  ['has left', false, unknown, 'Unknown', 0],
])(
  'who %s (%s) and gets %o hears "%s", and sees the records %i times',
  async (_, isHere, answer, told, seen) => {
    const showBills = vi.fn()
    // Not awaited yet: with an unknown end, it goes on only when the dialog is closed below.
    const over = showTransferOutcome(answer, {
      page: { isShown: () => isHere },
      done: 'Sent',
      failed: 'Not sent',
      showBills,
    })
    expect(popups).toHaveLength(seen)
    popups[0]?.window.close()
    await over
    expect(shownToast.value?.text ?? '').toContain(told)
    expect(showBills).toHaveBeenCalledTimes(seen)
  },
)
