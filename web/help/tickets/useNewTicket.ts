/*
 * Holds the form for a new support ticket and submits it. `submit` reports the first problem found
 * in the draft, else sends the ticket, looks up the newest open one and replaces the form with its
 * confirmation page.
 */
import { succeeded } from '@common/backend/endpoint'
import { tickets } from '@common/backend/support'
import { untilPageCloses, useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { dataOf, showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import type { WebTextKey } from '@common/texts/web'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { computed, reactive } from 'vue'
import { check_email } from '../../fields/account/mailAddress'
import { useLanguage } from '../../session/useLanguage'

/** `type` is the id of the preselected type, if any. */
export function useNewTicket(type: string) {
  const { t } = useLanguage()
  const types = useAsyncData(() => call(tickets.choices, { code: 'tickets' }))
  const draft = reactive({ type, mail: '', comment: '', files: [] as readonly string[], isUploading: false })
  // The draft holds the type as a string, so ids are compared as strings. This is undefined until
  // the types have loaded, and for an unknown preselected id.
  const selectedType = computed(() => types.data?.find(({ id }) => String(id) === draft.type))

  // The first problem wins, in this order: type, mail address, comment, running upload.
  function findProblem(): WebTextKey | undefined {
    if (!selectedType.value) return 'tickets.type_tips'
    if (!draft.mail) return 'emailisnull'
    if (!check_email(draft.mail)) return 'shurzhengqyoux'
    if (!draft.comment.trim()) return 'tickets.comment_tips'
    return draft.isUploading ? 'tickets.stillUploading' : undefined
  }

  // Fetches one row with status 1, which is an open ticket, because the id for the confirmation
  // page is read from the list.
  const fetchNewest = () => call(tickets.list, { pageNo: 1, pageSize: 1, status: 1 })

  const { busy, run } = useBusy()
  const submit = () =>
    run(async () => {
      const problem = findProblem()
      if (problem) return toast(t(problem))
      // Only the first file is sent, or an empty string without one.
      const newTicket = {
        type: selectedType.value?.id ?? '',
        mail: draft.mail,
        comment: draft.comment.trim(),
        attachment: draft.files[0] ?? '',
      }
      const response = await call(tickets.add, newTicket)
      if (!succeeded(response)) return showError(response)
      // If the lookup fails or finds nothing, the ticket has still been added, so the list opens
      // instead.
      const [ticket] = (await dataOf(fetchNewest()))?.content ?? []
      pages.replace(ticket ? routes.help.ticketSent({ id: ticket.id }) : routes.help.tickets())
      return untilPageCloses
    })

  return { types, draft, selectedType, busy, submit }
}
