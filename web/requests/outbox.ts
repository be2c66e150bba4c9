import { confirmRepeat, outboxNotices } from '@common/async/outcome'
import { createOutbox } from '@common/backend/outbox'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { fetchChangeStatus } from '@kit/page'
import { readLine } from './line'
import { readMemberId } from './session'

const createPageOutbox = () =>
  createOutbox({
    stored: deviceStorage.outbox,
    fetchStatus: (key, age) => fetchChangeStatus(readLine(), key, age),
    memberId: readMemberId,
    watchForm() {
      const { hash } = location
      return () => location.hash === hash
    },
    whenSeen: async () => {},
    confirmRepeat,
    notify: outboxNotices,
  })

/** Inside the app it holds only what the page sends by itself. */
export let outbox = createPageOutbox()

/** For tests: drops what an earlier test left unanswered. */
export const resetOutbox = () => void (outbox = createPageOutbox())
