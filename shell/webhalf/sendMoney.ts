import { type Endpoint, type Envelope, succeeded } from '@common/backend/endpoint'
import { sendings } from '@common/backend/sendings'
import { kept } from '@common/halves/kept'
import { isFields } from '@common/records/json'
import { tellOutcome } from '@common/asking/outcome'
import { type EmbeddedView, type PageContext, toast } from '@kit'
import { call } from '../requests/exchange'
import { textOf, type Answers } from './hear'

/** A page may be left before its answer is there. Then the app says how it has ended, wherever the member is. */
export function moneyAnswers(
  callPage: EmbeddedView['call'],
  page: Pick<PageContext, 'isShown' | 'onUnload'>,
): Answers {
  let lastWords = ''
  page.onUnload(() => lastWords && toast(lastWords))
  return {
    async sendMoney({ kind, fields, done, key }) {
      const endpoint: Endpoint<object> | undefined = Object.hasOwn(sendings, textOf(kind))
        ? sendings[kind as keyof typeof sendings]
        : undefined
      if (!endpoint || !isFields(fields)) return
      const sender = kept.memberId.get()
      const answer = (await call({ ...endpoint, key: textOf(key) || undefined }, fields)) as Envelope
      const isForSomebodyElse = ![sender, ''].includes(kept.memberId.get())
      if (!page.isShown() && !isForSomebodyElse)
        tellOutcome(succeeded(answer) ? { ...answer, msg: textOf(done) } : answer)
      callPage('moneySent', answer)
    },
    lastWords: ({ text }) => void (lastWords = textOf(text)),
  }
}
