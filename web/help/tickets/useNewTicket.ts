import { succeeded } from '@common/backend/endpoint'
import { tickets } from '@common/backend/support'
import { untilLeft, useBusy } from '@common/asking/busy'
import { call, toast } from '@common/halves/half'
import { dataOf, showError } from '@common/asking/outcome'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import type { WebTextKey } from '@common/texts/web'
import { ways } from '@common/ways'
import { pages } from '@kit/page'
import { computed, reactive } from 'vue'
import { check_email } from '../../fields/account/mailAddress'
import { useLanguage } from '../../session/useLanguage'

/** A new question to the staff. `kind` is the id of what it is about, where the member comes with it. */
export function useNewTicket(kind: string) {
  const { t } = useLanguage()
  const kinds = useFirstLoad(() => call(tickets.choices, { code: 'tickets' }))
  const typed = reactive({ kind, mail: '', comment: '', files: [] as readonly string[], isUploading: false })
  /** Nothing where the exchange doesn't know it. */
  const chosen = computed(() => kinds.data?.find(({ id }) => String(id) === typed.kind))

  function problem(): WebTextKey | undefined {
    if (!chosen.value) return 'tickets.type_tips'
    if (!typed.mail) return 'emailisnull'
    if (!check_email(typed.mail)) return 'shurzhengqyoux'
    if (!typed.comment.trim()) return 'tickets.comment_tips'
    return typed.isUploading ? 'tickets.stillUploading' : undefined
  }

  const newest = () => call(tickets.list, { pageNo: 1, pageSize: 1, status: 1 })

  const { busy, run } = useBusy()
  const submit = () =>
    run(async () => {
      const missing = problem()
      if (missing) return toast(t(missing))
      const question = {
        type: chosen.value?.id ?? '',
        mail: typed.mail,
        comment: typed.comment.trim(),
        attachment: typed.files[0] ?? '',
      }
      const answer = await call(tickets.add, question)
      if (!succeeded(answer)) return showError(answer)
      const [ticket] = (await dataOf(newest()))?.content ?? []
      pages.replace(ticket ? ways.help.ticketSent({ id: ticket.id }) : ways.help.tickets())
      return untilLeft
    })

  return { kinds, typed, chosen, busy, submit }
}
