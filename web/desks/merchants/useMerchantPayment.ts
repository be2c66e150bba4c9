/*
 * Runs a merchant payment in two steps. `check` validates the form, asks for permission and has
 * the backend check the payment; `pay` later sends that stored payment together with the
 * verification codes. The steps share `checked`, which holds a payment only after a successful
 * check, so `pay` does nothing before one. Both run through the same `useBusy`, and merchants and
 * wallet are reloaded when the member returns to the page.
 */
import { succeeded } from '@common/backend/endpoint'
import { merchants, type MerchantPayment } from '@common/backend/payments'
import { wallets } from '@common/backend/wallets'
import { useBusy } from '@common/async/busy'
import { call, memberId, toast, usePageVisibility } from '@common/runtime/runtime'
import { showError, showOutcome } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import type { Codes } from '@common/verification/channels'
import { routes } from '@common/routes'
import { computed, reactive, shallowRef } from 'vue'
import { useAccount } from '../../fields/account/useAccount'
import { checkPermission } from '../../verification/permission'
import { useLanguage } from '../../session/useLanguage'
import { showUnknownOutcome } from '../../views/dialog/showUnknownOutcome'
import { coin, type PaymentForm, paymentOf, problemWith } from './payment'

const ownBills = routes.records.bills({ tradeType: 'spot' })

/** Sends exactly the payment that was checked, whatever the form contains by then. */
export function useMerchantPayment() {
  const { t } = useLanguage()
  const load = useAsyncData(() => call(merchants.all), memberId)
  const wallet = useAsyncData(() => call(wallets.spotWallet, { coin }), memberId)
  usePageVisibility().onReturn(() => {
    void load.refresh()
    void wallet.refresh()
  })

  const account = useAccount('phone')
  const typed = reactive({ amount: '', remark: '', merchant: undefined as number | undefined })
  // The remark is not part of the form, so the backend check goes out without it; `checked` adds
  // it for `pay`.
  const form = computed((): PaymentForm => ({
    areaCode: account.country.areaCode,
    mobile: account.number,
    amount: typed.amount,
    merchant: typed.merchant,
  }))

  const { busy, run } = useBusy()
  const checked = shallowRef<MerchantPayment & { remark: string }>()

  const check = () =>
    run(async () => {
      const problem = problemWith(form.value)
      if (problem) return toast(t(problem))
      if (!(await checkPermission('remittance'))) return
      const payment = paymentOf(form.value)
      const response = await call(merchants.check, payment)
      if (succeeded(response)) checked.value = { ...payment, remark: typed.remark }
      else showError(response)
    })

  const pay = ({ mail, phone, google }: Codes) =>
    run(async () => {
      const payment = checked.value
      if (!payment) return
      const codes = { emailCode: mail, mobileCode: phone, googleCode: google }
      const paid = t('speedExchange.paid')
      const response = await call({ ...merchants.pay, successText: paid }, { ...payment, ...codes })
      // The payment may have gone through. Dropping the snapshot makes another `pay` return at
      // once, and the dialog gets the route to the bills, where the member can look it up.
      if (response.isUnknown) {
        checked.value = undefined
        return showUnknownOutcome(response, ownBills)
      }
      // A failed payment keeps its snapshot, so `pay` can be called again with new codes and
      // without another check.
      if (!showOutcome(response, paid)) return undefined
      checked.value = undefined
      // Account and merchant stay filled in for a further payment.
      typed.amount = typed.remark = ''
      void wallet.refresh()
    })

  return {
    load,
    wallet,
    account,
    typed,
    busy,
    check,
    checked,
    pay,
    sendCode: (channel: 'mail' | 'phone') => call(merchants.sendCode, { type: channel === 'mail' ? 1 : 2 }),
  }
}
