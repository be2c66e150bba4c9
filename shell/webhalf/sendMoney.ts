/*
 * Lets an embedded page send orders through the app, limited to the kinds listed in `sendings`.
 * The page hears the first answer as `moneySent`; if that one came without a final result,
 * `moneyAnswered` follows when the late answer is there. `open` links the parts: `sendMoney` adds
 * an order that is still waiting, `settled` removes it, and leaving the page with orders in it
 * shows a notice.
 */
import { type Endpoint, type Envelope, wishing } from '@common/backend/endpoint'
import { sendings } from '@common/backend/sendings'
import { kept } from '@common/halves/kept'
import { isFields } from '@common/records/json'
import { say } from '@common/texts/say'
import { tellOutcome } from '@common/asking/outcome'
import { type EmbeddedView, type PageContext, toast } from '@kit'
import { call, orders } from '../requests/exchange'
import { textOf, type Answers } from './hear'

/** A page may be left before its answer is there. Then the app says how it has ended, wherever the member is. */
export function moneyAnswers(
  callPage: EmbeddedView['call'],
  page: Pick<PageContext, 'isShown' | 'onUnload'>,
): Answers {
  /** Orders whose answer may still come. */
  const open = new Set<string>()
  page.onUnload(() => open.size && toast(say('stillLooking')))
  return {
    async sendMoney({ id, kind, fields, done, wish }) {
      const endpoint: Endpoint<object> | undefined = Object.hasOwn(sendings, textOf(kind))
        ? sendings[kind as keyof typeof sendings]
        : undefined
      // The page gets a reply even for an unknown kind, so that it can tell that the app won't
      // send this one.
      if (!endpoint) return callPage('moneySent', undefined, id)
      if (!isFields(fields)) return
      const sender = kept.memberId.get()
      const tell = (answer: Envelope) => {
        // The outcome is private to the sender. If "7" sent the order and "8" is logged in by now,
        // no toast is shown, though the page is still called.
        const isForSomebodyElse = ![sender, ''].includes(kept.memberId.get())
        if (!page.isShown() && !isForSomebodyElse) tellOutcome({ ...answer, late: undefined }, textOf(done))
      }
      // `late` is a promise that is awaited here, so it is taken out of the answer before the page
      // gets it.
      const { late, ...answer } = (await call(wishing(wish, endpoint), fields)) as Envelope
      const { order } = answer
      tell(answer)
      callPage('moneySent', answer, id)
      if (!late || !order) return
      open.add(order)
      const answered = await late
      // `delete` returns false when `settled` has removed the order during the wait. The member
      // then isn't told again, but the page still gets its `moneyAnswered`.
      const isOpen = open.delete(order)
      if (answered && isOpen) tell(answered)
      callPage('moneyAnswered', order, answered)
    },
    underway: () =>
      callPage(
        'ordersUnderway',
        orders.underway(kept.memberId.get()).map(({ path, at }) => ({ path, at })),
      ),
    settled({ order }) {
      open.delete(textOf(order))
      orders.finish(textOf(order))
    },
  }
}
