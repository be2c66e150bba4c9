import { showOutcome } from '@common/async/outcome'
import type { Endpoint, Envelope } from '@common/backend/endpoint'
import { isRecord } from '@common/records/json'
import { translate } from '@common/texts/translate'
import type { EmbeddedView, PageContext } from '@kit'
import { call } from '../requests/exchange'
import { outbox } from '../requests/outbox'
import type { MessageHandlers } from './messages'

const verbs: unknown[] = ['POST', 'PUT', 'DELETE']

/** The path begins with a "/", so the request stays with the exchange. */
const isEndpoint = (given: unknown): given is Endpoint<object> =>
  isRecord(given) &&
  verbs.includes(given.verb) &&
  typeof given.path === 'string' &&
  given.path.startsWith('/')

/** Sends what pages of the web app change, and shows the outcome where the page can't any more. */
export const changeAnswers = (
  callPage: EmbeddedView['call'],
  page: Pick<PageContext, 'isShown'>,
): MessageHandlers => ({
  async sendMoney({ id, endpoint, fields }) {
    // A page that was opened before the last update sends it by itself.
    if (!isEndpoint(endpoint) || !isRecord(fields)) return callPage('moneySent', undefined, id)
    const answer = (await call(endpoint, fields)) as Envelope
    if (!page.isShown()) showOutcome(answer, endpoint.successText || translate('doneAfterAll'))
    callPage('moneySent', answer, id)
  },
  underway: () =>
    callPage(
      'ordersUnderway',
      outbox.pending().map(({ path, at }) => ({ path, at })),
    ),
})
