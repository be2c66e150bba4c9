import { showOutcome } from '@common/async/outcome'
import type { Endpoint, Envelope } from '@common/backend/endpoint'
import { isRecord } from '@common/records/json'
import { translate } from '@common/texts/translate'
import type { EmbeddedView, PageContext } from '@kit'
import { call } from '../requests/exchange'
import { outbox } from '../requests/outbox'
import type { MessageHandlers } from './messages'

const verbs: unknown[] = ['POST', 'PUT', 'DELETE']

/** The path has to begin with a "/", so that the request goes to the exchange. */
const isEndpoint = (value: unknown): value is Endpoint<object> =>
  isRecord(value) &&
  verbs.includes(value.verb) &&
  typeof value.path === 'string' &&
  value.path.startsWith('/')

/** Shows the outcome if the page is no longer visible. */
export const delegatedCallHandlers = (
  callPage: EmbeddedView['call'],
  page: Pick<PageContext, 'isShown'>,
): MessageHandlers => ({
  async sendMoney({ id, endpoint, fields }) {
    // A page from before the last update may send another format. It then sends the request itself.
    if (!isEndpoint(endpoint) || !isRecord(fields)) return callPage('moneySent', undefined, id)
    const response = (await call(endpoint, fields)) as Envelope
    if (!page.isShown()) showOutcome(response, endpoint.successText || translate('doneAfterAll'))
    callPage('moneySent', response, id)
  },
  underway: () =>
    callPage(
      'ordersUnderway',
      outbox.pending().map(({ path, at }) => ({ path, at })),
    ),
})
