/*
 * Holds the state and actions of a form that sends one coin to another member. The typed fields
 * and the account fields merge into a draft, and the summary is derived again whenever they or the
 * terms change. `check` validates the draft, has the backend check it and keeps it in `checked`;
 * `send` adds the codes to that kept copy, so it does nothing until a check has passed. Both
 * actions share one `busy` state, and a refusal of either reloads the terms.
 */
import { type Envelope, isBareRecord, succeeded } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { type InternalTransfer, transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import { untilPageCloses, useBusy } from '@common/async/busy'
import { call, memberId, toast, usePageVisibility } from '@common/runtime/runtime'
import { formatDecimal, isNumeric, toNumberString } from '@common/numbers'
import { interpolate } from '@common/texts/interpolate'
import { availableIn } from '@common/records/wallets'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { computed, reactive, shallowRef } from 'vue'
import { useAccount } from '../../fields/account/useAccount'
import { useAsyncData } from '@common/async/useAsyncData'
import { useLanguage } from '../../session/useLanguage'
import { useUserStore } from '../../session/userStore'
import type { Codes } from '@common/verification/channels'
import { checkPermission } from '../../verification/permission'
import { explainError } from '../../views/dialog/ask'
import { showUnknownOutcome } from '../../views/dialog/showUnknownOutcome'
import {
  type TransferDraft,
  problemWith,
  type Summary,
  summaryOf,
  type Terms,
  transferOf,
  type ReceiverKind,
} from './transfer'

const transferBills = routes.records.bills({ tradeType: 'spot', secondType: 55 })

/** The codes confirm exactly the transfer that was checked, whatever the form contains by then. */
export function useTransfer(unit: string) {
  const { t } = useLanguage()
  const terms = useAsyncData(() => fetchTerms(unit), memberId)
  // The balance and the limits can change while the page is in the background, so they are
  // requested again on return.
  usePageVisibility().onReturn(() => void terms.refresh())
  void useUserStore().getSetting() // preloads the settings that `checkPermission` needs

  const receiverKinds = computed((): { code: ReceiverKind; name: string }[] => [
    { code: 'phone', name: t('phone') },
    { code: 'email', name: t('mailbox') },
    { code: 'uid', name: 'UID' },
  ])
  const account = useAccount('phone')
  const typed = reactive({ way: 'phone' as ReceiverKind, uid: '', amount: '', remark: '' })
  // Each kind of receiver has its own field, so switching `way` back and forth loses nothing that
  // was entered.
  const draftTransfer = computed((): TransferDraft => ({
    ...typed,
    receivers: { phone: account.number, email: account.mail, uid: typed.uid },
    areaCode: account.country.areaCode,
  }))
  const summary = computed(() => terms.data && summaryOf(draftTransfer.value, terms.data))

  function fillMax(): void {
    if (terms.data) typed.amount = toNumberString(terms.data.balance, 8)
  }

  const { busy, run } = useBusy()
  // The summary and terms are kept with the transfer, so the success text shows the checked amount
  // even if the terms are reloaded in the meantime.
  const checked = shallowRef<{ transfer: InternalTransfer; summary: Summary; terms: Terms }>()
  const isVerifying = shallowRef(false)

  const check = () =>
    run(async () => {
      // The form and the terms are read before the first await. Either may change while the
      // requests run, and the validation, the request and `checked` must all speak of the same
      // transfer.
      const draft = terms.data && { terms: terms.data, summary: summaryOf(draftTransfer.value, terms.data) }
      if (!draft) return
      // Without a problem both values fall back to empty. The detail, such as a limit with its
      // unit, follows the translated text as it is.
      const [problem, detail = ''] = problemWith(draft.summary, draft.terms) ?? []
      if (problem) return toast(t(problem) + detail)
      const transfer = transferOf(draftTransfer.value, draft.summary, draft.terms)
      const response = await call(transfers.check, transfer)
      if (!succeeded(response)) return showRefusal(response)
      // Runs only once the backend has accepted the transfer. Without the permission `checked`
      // stays as it was and no codes are asked for.
      if (!(await checkPermission('sendToMember'))) return
      checked.value = { ...draft, transfer }
      isVerifying.value = true
    })

  const send = ({ mail, phone, google }: Codes) =>
    run(async () => {
      if (!checked.value) return
      // The phone's code goes out under two field names.
      const codes = { emailCode: mail, mobileCode: phone, phoneCode: phone, googleCode: google }
      const { transfer, summary, terms: checkedTerms } = checked.value
      const values = {
        amount: `${formatDecimal(summary.amount)} ${checkedTerms.unit}`,
        receiver: summary.receiver,
      }
      // A copy carries the success text, so the shared endpoint definition stays unchanged.
      const endpoint = { ...transfers.create, successText: interpolate(t('internalTransfer.sent'), values) }
      const response = await call(endpoint, { ...transfer, ...codes })
      if (succeeded(response)) {
        pages.replace(routes.money.withdrawn({ from: 'internal' }))
        // Keeps `busy` set while the page is being replaced, so that another tap can't send the
        // transfer a second time.
        return untilPageCloses
      }
      // A refusal leaves `isVerifying` and `checked` alone, so other codes can be tried for the
      // same transfer. With an unknown outcome the money may have left, so the code step closes
      // and the bills are consulted instead.
      if (!response.isUnknown) return showRefusal(response)
      isVerifying.value = false
      return showUnknownOutcome(response, transferBills)
    })

  // Neither call is awaited, so the action ends at once and the form can be used while the terms
  // reload.
  function showRefusal(response: Envelope): void {
    void explainError(response)
    void terms.refresh()
  }

  return {
    terms,
    receiverKinds,
    account,
    typed,
    summary,
    fillMax,
    busy,
    check,
    checked,
    isVerifying,
    send,
    sendCode: (channel: 'mail' | 'phone') => call(transfers.sendCode, { type: channel === 'mail' ? 1 : 2 }),
    showBills: () => pages.open(transferBills),
  }
}

/**
 * The fee request needs the coin's name, so it waits for the first two, which run side by side.
 * The first failed answer becomes the result, with its data removed because that isn't of type
 * `Terms`.
 */
async function fetchTerms(unit: string): Promise<Envelope<Terms>> {
  const [coin, wallet] = await Promise.all([
    call(markets.coinInfo, { unit }),
    call(wallets.spotWallet, { coin: unit }),
  ])
  // The coin's fields stand at the top level of its answer, without an envelope. An answer of
  // another shape is passed on as the failure.
  if (!isBareRecord(coin)) return { ...coin, data: undefined }
  if (!succeeded(wallet) || !wallet.data) return { ...wallet, data: undefined }
  const { imgUrl: picture, usdRate: rate } = coin
  const coinName = coin.name || unit
  const costs = await call(transfers.fee, { coinName })
  if (!succeeded(costs) || !costs.data) return { ...costs, data: undefined }
  const { fee, minAmount, maxAmount, monthAmount } = costs.data
  // Numeric strings stay strings, which keeps all their digits; a missing or unreadable value
  // counts as 0.
  const toNumeric = (value: unknown) => (isNumeric(value) ? value : 0)
  return {
    code: 0,
    data: {
      unit,
      coinName,
      picture,
      usdtRate: toNumeric(rate),
      balance: toNumberString(toNumeric(availableIn(wallet.data))),
      fee: toNumeric(fee),
      minAmount: toNumeric(minAmount),
      maxAmount: toNumeric(maxAmount),
      sentThisMonth: toNumeric(monthAmount),
    },
  }
}
