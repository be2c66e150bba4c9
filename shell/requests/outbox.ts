/*
 * Creates the app's outbox from device storage, the phone's HTTP layer and the shared notices. A
 * late response shows its notice and then emits `money_moved`, since no caller may be waiting for
 * it any more.
 */
import { confirmRepeat, outboxNotices } from '@common/async/outcome'
import { createOutbox } from '@common/backend/outbox'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { bus, phone, watchFront, whenAppShown } from '@kit'

const createShellOutbox = () =>
  createOutbox({
    stored: deviceStorage.outbox,
    fetchStatus: (key, age) => phone.http.changeStatus(deviceStorage.line.get(), key, age),
    memberId: deviceStorage.memberId.get,
    watchForm: watchFront,
    whenSeen: whenAppShown,
    confirmRepeat,
    notify: {
      ...outboxNotices,
      late(response, successText) {
        outboxNotices.late(response, successText)
        bus.emit('money_moved')
      },
    },
  })

/**
 * Reassigned by resetOutbox, so it has to be read on use; the exchange client does so through a
 * getter.
 */
export let outbox = createShellOutbox()

/** For tests, which each start the app anew. */
export const resetOutbox = () => void (outbox = createShellOutbox())
