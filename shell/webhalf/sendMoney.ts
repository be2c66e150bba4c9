import type { Endpoint, Envelope } from '@common/backend/endpoint'
import { succeeded } from '@common/backend/endpoint'
import { sendings } from '@common/backend/sendings'
import { isFields } from '@common/records/json'
import { tellOutcome } from '@common/asking/outcome'
import type { EmbeddedView, PageContext } from '@kit'
import { call } from '../requests/exchange'
import { textOf, type Answers } from './hear'

/** A page may be left before its answer is there. Then the app says how it has ended, wherever the member is. */
export const moneyAnswers = (
  callPage: EmbeddedView['call'],
  page: Pick<PageContext, 'isShown'>,
): Answers => ({
  async sendMoney({ kind, fields, done }) {
    const endpoint: Endpoint<object> | undefined = Object.hasOwn(sendings, textOf(kind))
      ? sendings[kind as keyof typeof sendings]
      : undefined
    if (!endpoint || !isFields(fields)) return
    const answer = (await call(endpoint, fields)) as Envelope
    if (!page.isShown()) tellOutcome(succeeded(answer) ? { ...answer, msg: textOf(done) } : answer)
    callPage('moneySent', answer)
  },
})
