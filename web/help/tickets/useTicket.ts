import { succeeded } from '@common/backend/endpoint'
import { tickets } from '@common/backend/support'
import { useBusy } from '@common/asking/busy'
import { call, memberId, toast, usePage } from '@common/halves/half'
import { showError } from '@common/asking/outcome'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { computed, reactive } from 'vue'
import { sayAndLeave } from '../../page/leave'
import { useLanguage } from '../../session/useLanguage'
import { isOpen } from './ticket'

/** From one look for an answer to the next, in ms, as long as there can be one. */
const pause = 10_000

/** One question to the staff, with everything that both sides have written since. */
export function useTicket(id: string) {
  const { t } = useLanguage()
  const ask = () => call(tickets.detail, { id })
  const known = useFirstLoad(ask, memberId, { mayEnd: true })
  const canWrite = computed(() => known.data !== undefined && isOpen(known.data))
  known.keepFresh(() => (canWrite.value ? pause : undefined))
  usePage().onReturn(() => void known.renew())

  /** The oldest first. */
  const replies = computed(() => (known.data?.list ?? []).toReversed())
  const { busy, run } = useBusy()

  const close = () =>
    run(async () => {
      const answer = await call(tickets.close, { id })
      if (!succeeded(answer)) return showError(answer)
      return sayAndLeave(t('tickets.status_closed'))
    })

  const typed = reactive({ comment: '', files: [] as readonly string[], isUploading: false })
  /** What was typed stays until it stands among the replies. */
  const send = () =>
    run(async () => {
      const [comment, attachment = ''] = [typed.comment.trim(), typed.files[0]]
      if (typed.isUploading) return toast(t('tickets.stillUploading'))
      if (!comment && !attachment) return toast(t('tickets.comment_tips'))
      const answer = await call(tickets.reply, { id, comment, attachment })
      if (!succeeded(answer)) showError(answer)
      // Also after a refusal: the staff may have closed the ticket.
      await known.renew()
      if (succeeded(answer)) Object.assign(typed, { comment: '', files: [] })
      return undefined
    })

  return { known, canWrite, replies, busy, close, typed, send }
}
