/*
 * Loads a member's own ads, as a list or one at a time, and carries out actions on them. An action
 * asks for confirmation, then alternates between checking the ad's state and toggling it until the
 * wanted state is seen or the attempts run out. The caller's refresh runs last, so the page shows
 * what the exchange has now.
 */
import { ads } from '@common/backend/c2c'
import { type Envelope, succeeded, isLoginRequired } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { sleep } from '@common/time/delays'
import { call, memberId, toast, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { countedPage, mapPage, usePages } from '@common/async/paging'
import { type OwnAd, readOwnAd } from '@common/records/c2c/ads'
import { directionOf, type TradeSide } from '@common/records/c2c/sides'
import { translate } from '@common/texts/translate'
import { watch } from 'vue'
import { dataOf, showError } from '@common/async/outcome'
import { useLanguage } from '../../../session/useLanguage'
import { confirm } from '../../../views/dialog/ask'
import { adActions, type AdAction } from './actions'

export interface OwnAdFilter {
  side?: TradeSide
  isOnline?: boolean
}

export function useOwnAds(filter: () => OwnAdFilter) {
  const list = usePages<OwnAd>(async (pageNo, pageSize) => {
    const { side, isOnline } = filter()
    const response = await call(ads.own, {
      pageNo,
      pageSize,
      advertiseDirection: side && directionOf(side),
      advertiseStatus: isOnline,
    })
    return mapPage(countedPage(response, pageNo), readOwnAd)
  }, 10)
  // A new filter clears the list, so ads of the old filter don't linger under the new one.
  watch(filter, () => void list.refresh({ clear: true }))
  return list
}

/**
 * `onDone` runs after each confirmed action, whether it succeeded or not, but not after a
 * cancelled one.
 */
export function useAdActions(onDone: () => unknown) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()

  const runAction = (ad: OwnAd, action: AdAction) =>
    run(async () => {
      const { endpoint, confirmText, buyingText, title, successText, isDone } = adActions[action]
      const text = t((ad.side === 'buyer' && buyingText) || confirmText)
      if (!(await confirm({ title: title && t(title), text }))) return
      const { advertiseNo } = ad
      // Answers true or false when the state is known, and undefined when it can't be told, as
      // after a lost reply or an expired login.
      const checkDone = async () => {
        const current = await call(ads.ownAd, { advertiseNo })
        if (succeeded(current) && current.data) return isDone(readOwnAd(current.data))
        if (current.isLost || isLoginRequired(current)) return undefined
        // A failed request for one ad doesn't prove that it is gone; the full list does.
        const ownAds = await dataOf(call(ads.own, { pageSize: 100 }))
        // Without a list nothing is proven. With one that lacks the ad, `isDone()` gives true for
        // a removal and false for the other actions.
        return ownAds?.records.every((other) => other.advertiseNo !== advertiseNo) ? isDone() : undefined
      }
      // The action is part of the fingerprint because offline and online send the same request to
      // the same endpoint.
      const toggle = () =>
        call(
          { ...endpoint, fingerprint: [advertiseNo, action], successText: t(successText) },
          { advertiseNo },
        )
      const response = await toggleUntilDone(checkDone, toggle)
      if (succeeded(response)) toast(t(successText))
      else showError(response)
      // Even after a refusal the list may be outdated.
      await onDone()
    })

  return { busy, runAction }
}

/**
 * Five attempts have four pauses between them, so the delays add up to less than 6 s.
 */
const maxAttempts = 5
const maxRetryDelayMs = 1500

/**
 * The exchange can only toggle an ad, so the same action on two phones would undo itself. Checks the result and retries
 * after a random delay, which keeps the phones out of step.
 */
async function toggleUntilDone(
  checkDone: () => Promise<boolean | undefined>,
  toggle: () => Promise<Envelope>,
) {
  for (let attempts = 0; attempts < maxAttempts; attempts++) {
    if (attempts) await sleep(Math.random() * maxRetryDelayMs)
    // Checks again after the delay, since the other phone may have changed the ad meanwhile;
    // toggling blindly could undo the wanted state.
    if (await checkDone()) return { code: 0 }
    const response = await toggle()
    // Looks at the ad even if the toggle failed, because a request whose reply was lost may still
    // have worked.
    const isDone = await checkDone()
    if (isDone) return { code: 0 }
    // If the state is unknown, the reply itself decides. A refusal ends the loop too; another
    // attempt follows only an accepted toggle that didn't lead to the wanted state.
    if (isDone === undefined || !succeeded(response)) return response
  }
  return { code: 500, msg: translate('outcomeUnknown') }
}

export function useOwnAd(advertiseNo: string) {
  const ad = useAsyncData(
    async () => {
      const response = await call(ads.ownAd, { advertiseNo })
      return { ...response, data: response.data && readOwnAd(response.data) }
    },
    memberId,
    { mayEnd: true },
  )
  // The ad may have changed elsewhere while the page was hidden.
  usePageVisibility().onReturn(() => void ad.refresh())
  const { busy, runAction } = useAdActions(ad.refresh)
  return {
    ad,
    busy,
    // Does nothing until the ad has loaded. The action follows the state last shown, and
    // `runAction` checks the current one before it sends anything.
    toggle: () => ad.data && runAction(ad.data, ad.data.advertiseStatus ? 'offline' : 'online'),
  }
}
