import { outboxNotices, repeatQuestion } from '@common/async/outcome'
import { createOutbox } from '@common/backend/outbox'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { bus, phone, watchFront, whenAppShown } from '@kit'

let confirm = async (_question: { text: string; confirm: string }): Promise<boolean> => true

/** Injected, so that requests don't load any views. */
export const setRepeatDialog = (dialog: typeof confirm): void => void (confirm = dialog)

const createShellOutbox = () =>
  createOutbox({
    stored: deviceStorage.outbox,
    fetchStatus: (key, age) => phone.http.changeStatus(deviceStorage.line.get(), key, age),
    memberId: deviceStorage.memberId.get,
    watchForm: watchFront,
    whenSeen: whenAppShown,
    confirmRepeat: (entry) => confirm(repeatQuestion(entry)),
    notify: {
      ...outboxNotices,
      late(response, successText) {
        outboxNotices.late(response, successText)
        bus.emit('money_moved')
      },
    },
  })

export let outbox = createShellOutbox()

/** For tests, which each start the app anew. */
export const resetOutbox = () => void (outbox = createShellOutbox())
