/*
 * Asks the exchange once on opening whether the user has an unfinished order, and offers to go
 * there. The response code decides which page that is. An unfinished sale is skipped while the
 * user is buying, and remembered so that a change of side can trigger a second check.
 */
import { trades, unfinishedTradeCodes } from '@common/backend/c2c'
import { call, memberId, toast, usePageVisibility } from '@common/runtime/runtime'
import { sideParam, parseSide, type TradeSide } from '@common/records/c2c/sides'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { watch } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { confirm } from '../../views/dialog/ask'

/** An unfinished sale matters only to sellers, so it is checked again on that side. */
export function useUnfinishedOrder(side: () => TradeSide): void {
  const { t } = useLanguage()
  const visibility = usePageVisibility()
  let isSaleIgnored = false

  async function check(): Promise<void> {
    const { code, isLost, msg, data } = await call(trades.check)
    // The data can be missing, so both values have defaults for the routes below.
    const orderNo = data?.orderNo ?? ''
    const direction = data?.direction ?? 0
    // Maps each known code to a function, so a route is built only after the user agrees. Other
    // codes give undefined.
    const getPath = {
      [unfinishedTradeCodes.fast]: () => routes.c2c.home({ tab: 'order', type: 'fastTrade' }),
      [unfinishedTradeCodes.purchase]: () => routes.c2c.order({ orderNo, direction: 0 }),
      [unfinishedTradeCodes.sale]: () => routes.c2c.order({ orderNo, direction: 1 }),
      [unfinishedTradeCodes.appeal]: () =>
        routes.c2c.appeal({ orderNo, directionName: sideParam(parseSide(direction)) }),
    }[code]
    // Set before the early return below, so each check replaces the result of the last one.
    isSaleIgnored = code === unfinishedTradeCodes.sale && side() === 'buyer'
    // The user may have left this page meanwhile.
    if (code === 0 || isLost || isSaleIgnored || !visibility.isShown()) return
    // A code without a page to open still has a message that the user should see.
    if (!getPath) return toast(msg)
    const text = msg || t('fast-coin-buying.unfinished')
    if (await confirm({ text, confirm: t('fast-coin-buying.toFinish'), cancel: t('okay') }))
      pages.open(getPath())
  }

  // Guests have no orders, so nothing is asked for them.
  if (memberId()) void check()
  // Switching sides repeats the check only if a sale was skipped; as a seller the user then gets
  // the dialog.
  watch(side, () => isSaleIgnored && void check())
}
