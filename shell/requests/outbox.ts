import { outboxNotices, repeatQuestion } from '@common/async/outcome'
import { createOutbox } from '@common/backend/outbox'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { bus, phone, watchFront, whenAppShown } from '@kit'

let confirm = async (_question: { text: string; confirm: string }): Promise<boolean> => true

/** The caller, who draws dialogs, says how the user is asked yes or no. */
export const confirmRepeatsBy = (way: typeof confirm): void => void (confirm = way)

const openOutbox = () =>
  createOutbox({
    stored: deviceStorage.outbox,
    fetchStatus: (key, age) => phone.http.changeStatus(deviceStorage.line.get(), key, age),
    memberId: deviceStorage.memberId.get,
    watchForm: watchFront,
    whenSeen: whenAppShown,
    confirmRepeat: (entry) => confirm(repeatQuestion(entry)),
    notify: {
      ...outboxNotices,
      late(answer, successText) {
        outboxNotices.late(answer, successText)
        bus.emit('money_moved')
      },
    },
  })

export let outbox = openOutbox()

/** Each test starts the app anew: what an earlier one has left unanswered isn't followed. */
export const resetOutbox = () => void (outbox = openOutbox())
