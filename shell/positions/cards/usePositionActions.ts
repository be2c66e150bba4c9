/*
 * Gives a position's card the actions a member can start from it, and tells whether one of the
 * slower ones is under way. Closing at market and reversing run under a busy key built from the
 * contract, direction and model, and isBusy looks up that same key. The other actions open a
 * popup, a dialog or the share flow directly and leave the busy state alone. An action that waits
 * for the user or the exchange checks afterwards whether it should still go on.
 */
import { contracts } from '@common/backend/contracts'
import { useBusyEach } from '@common/async/busy'
import { succeeded } from '@common/backend/endpoint'
import { positions } from '@common/backend/positions'
import { formatDecimal, toNumberString } from '@common/numbers'
import { createDecimal } from '@common/numbers/decimal'
import { interpolate } from '@common/texts'
import { bus, toast } from '@kit'
import { call } from '../../requests/exchange'
import { useAnalysisStore } from '../../session/analysis'
import { useTexts } from '../../session/i18n'
import { setConfirmation } from '../../session/preferences'
import { useRootStore } from '../../session/root'
import { promptGuard, openPopup } from '../../views/openPopup'
import { explain } from '../../views/dialog/confirm'
import { chooseCoupon } from '../../views/chooseCoupon'
import { showOutcome, showError } from '@common/async/outcome'
import { popups } from '../../views/popups'
import { useAmountUnitStore } from '../amountUnit'
import { usePositionStore } from '../positionStore'
import { positionPopups } from '../popups'
import { sideCode, type PositionEntry } from '../position'
import { sharePosition } from '../share/sharePosition'

/** Only positions with isolated margin can be adjusted. */
export const canAdjustMargin = ({ usdtPattern, positionModel }: PositionEntry): boolean =>
  usdtPattern === 'FIXED' && positionModel !== 2

/**
 * This is the busy key: entries that agree in these three fields share one busy state, whatever
 * their size or opening time.
 */
export const positionKey = ({ contractCoinId, direction, positionModel }: PositionEntry): string =>
  `${contractCoinId} ${direction} ${positionModel}`

/** The coupon isn't part of the fingerprint, the opening time is. */
export function sendMarketClose(entry: PositionEntry, couponNo = '') {
  // The same position opened again later gets a different fingerprint through openTime, while a
  // repeat with another coupon keeps the same one, because couponNo only goes into the body.
  const { contractCoinId, positionModel, openTime } = entry
  const position = { type: sideCode(entry), contractCoinId, positionModel } as const
  return call({ ...contracts.closeAll, fingerprint: [position, openTime] }, { ...position, couponNo })
}

export function usePositionActions() {
  const t = useTexts()
  const root = useRootStore()
  const positionStore = usePositionStore()
  const amountUnit = useAmountUnitStore()
  const { isBusy, run } = useBusyEach()
  const runFor = (entry: PositionEntry, action: () => Promise<void>) => run(positionKey(entry), action)

  // Asks first, then offers coupons, and only then sends the order. Cancelling either step ends it
  // with nothing sent.
  async function closeAtMarket(entry: PositionEntry): Promise<void> {
    const dontAskAgain = await confirmClosing(entry)
    // Compares with undefined because false also means go on: it is the answer when the
    // confirmation is switched off.
    if (dontAskAgain === undefined) return
    // Trail positions skip the coupon popup. Their empty object leaves couponNo undefined, so
    // sendMarketClose falls back to its default.
    const coupon = entry.isTrail ? {} : await chooseCoupon('contract', 'selectSwapAllPingCoupon')
    if (!coupon) return
    // The dialogs can stay open for long, and the position may have been closed in the meantime.
    if (!positionStore.find(entry)) return toast(t.value.positionGone)
    const { positionModel, isTrail } = entry
    const response = await sendMarketClose(entry, coupon.couponNo)
    if (showOutcome(response, t.value.one_closeSuc)) {
      // The choice to skip the dialog is stored only once an order went through, so a failed
      // attempt asks again next time.
      if (dontAskAgain) setConfirmation('confirmPing', false)
      bus.emit('quon_check_positonModel', isTrail)
    }
    // Reloads after a failure too, since the list may no longer match what the exchange holds.
    await positionStore.load(positionModel)
  }

  /** Resolves with whether to skip this dialog in future, or with undefined if the user cancels. */
  const confirmClosing = async ({ symbol, direction, leverage }: PositionEntry) =>
    root.confirmPing
      ? openPopup(popups.dialog, {
          type: 'marketPing',
          symbol,
          direction,
          lendTime: leverage,
          eventName: 'contract_markealltping',
        })
      : false

  async function reverse(entry: PositionEntry): Promise<void> {
    const { contractCoinId, positionModel } = entry
    // Taken before the request and asked after it. If it then refuses, neither the popup nor an
    // error is shown.
    const canPrompt = promptGuard()
    const response = await call(contracts.previewReversal, {
      contractCoinId,
      positionModel,
      direction: sideCode(entry),
    })
    if (!canPrompt()) return
    // The popup isn't awaited, so the action ends when the preview has arrived and not when the
    // user closes the popup.
    if (succeeded(response) && response.data)
      void openPopup(positionPopups.reverse, { position: entry, preview: response.data })
    else showError(response)
  }

  const actions = {
    setTpSl: (position: PositionEntry) => openPopup(positionPopups.tpSl, { position }),
    close(position: PositionEntry) {
      useAnalysisStore().sendEvent({ eventName: 'swap_close', params: { coin: position.symbol } })
      return openPopup(positionPopups.close, { closeItem: position })
    },
    closeAtMarket: (entry: PositionEntry) => runFor(entry, () => closeAtMarket(entry)),
    reverse: (entry: PositionEntry) => runFor(entry, () => reverse(entry)),
    adjustMargin: (position: PositionEntry) => openPopup(positionPopups.margin, { position }),
    // Passes a function, not a promise, so the request is sent when sharePosition calls it.
    share: (entry: PositionEntry) =>
      sharePosition(() => call(positions.share, { direction: entry.direction, walletId: entry.id })),

    // Shows the same size in all three units. The volume is the amount at the entry's price: 0.06
    // coins at 200 make 12. Without a choice the unit stays as it is.
    async chooseUnit(entry: PositionEntry) {
      const { unitType, position, amount, coinSymbol, price, priceScale, contractCoinId } = entry
      const chosen = await openPopup(popups.positionUnit, {
        symbolInfo: {
          unitType,
          cont: formatDecimal(position, 0),
          coin: formatDecimal(amount, 20),
          coinSymbol,
          volume: formatDecimal(createDecimal(amount).times(price).toString(), priceScale),
          id: contractCoinId,
        },
      })
      if (chosen) await amountUnit.choose(chosen.type)
    },
    // The rate is a fraction: 0.005 is shown as 0.5.
    explainRatio: ({ maintenanceMarginRate }: PositionEntry) =>
      explain({
        title: t.value.baozhengjinlv,
        text: interpolate(t.value.plInfo, {
          cmRatio: toNumberString(createDecimal(maintenanceMarginRate).times(100).toString()),
        }),
      }),
    // Any pattern other than CROSSED gets the text for isolated margin.
    explainForcePrice: ({ usdtPattern, symbol }: PositionEntry) =>
      explain({
        title: t.value.liqPrice,
        text: interpolate(usdtPattern === 'CROSSED' ? t.value.autoPlInfo : t.value.autoPlInfoFixed, {
          symbol,
        }),
      }),
    explainAdl: () => explain({ title: t.value.adl, text: t.value.adlTip }),
  }

  return {
    actions,
    isBusy: (entry: PositionEntry) => isBusy(positionKey(entry)),
  }
}

/**
 * Derived from the object, so adding or renaming an action changes this union with it.
 */
export type PositionAction = keyof ReturnType<typeof usePositionActions>['actions']
