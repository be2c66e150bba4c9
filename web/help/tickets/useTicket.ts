/*
 * Loads one ticket, keeps it up to date while it is open, and lets the member reply to it or close
 * it. `close` and `send` share one `run`, and so one busy state. A reply isn't added locally: it
 * appears when the ticket is loaded again.
 */
import { succeeded } from '@common/backend/endpoint'
import { tickets } from '@common/backend/support'
import { useBusy } from '@common/async/busy'
import { call, memberId, toast, usePageVisibility } from '@common/runtime/runtime'
import { showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import { computed, reactive } from 'vue'
import { toastAndLeave } from '../../page/leave'
import { useLanguage } from '../../session/useLanguage'
import { isOpen } from './ticket'

const pollIntervalMs = 10_000

export function useTicket(id: string) {
  const { t } = useLanguage()
  const fetchTicket = () => call(tickets.detail, { id })
  const ticket = useAsyncData(fetchTicket, memberId, { mayEnd: true })
  // False until the ticket has loaded, so there is no reply to a ticket of unknown status.
  const canReply = computed(() => ticket.data !== undefined && isOpen(ticket.data))
  // Evaluates to no interval once the ticket is closed, as a closed one needs no polling.
  ticket.keepFresh(() => (canReply.value ? pollIntervalMs : undefined))
  usePageVisibility().onReturn(() => void ticket.refresh())

  /** The oldest first. */
  const replies = computed(() => (ticket.data?.list ?? []).toReversed())
  const { busy, run } = useBusy()

  const close = () =>
    run(async () => {
      const response = await call(tickets.close, { id })
      if (!succeeded(response)) return showError(response)
      return toastAndLeave(t('tickets.status_closed'))
    })

  const draft = reactive({ comment: '', files: [] as readonly string[], isUploading: false })
  const send = () =>
    run(async () => {
      // Without files, `draft.files[0]` is undefined and the attachment becomes an empty string.
      // Either a comment or an attachment is enough for a reply.
      const [comment, attachment = ''] = [draft.comment.trim(), draft.files[0]]
      if (draft.isUploading) return toast(t('tickets.stillUploading'))
      if (!comment && !attachment) return toast(t('tickets.comment_tips'))
      const response = await call(tickets.reply, { id, comment, attachment })
      if (!succeeded(response)) showError(response)
      // Also after an error: the staff may have closed the ticket.
      await ticket.refresh()
      // Cleared only after a success, so that a failed reply can be sent again without retyping
      // it.
      if (succeeded(response)) Object.assign(draft, { comment: '', files: [] })
      return undefined
    })

  return { ticket, canReply, replies, busy, close, draft, send }
}
