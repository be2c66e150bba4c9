/*
 * Loads the member's bank card into an editable form and saves it together with verification
 * codes. What is loaded gets copied into `typed`; `check` sets `isVerifying` only when both fields
 * are filled, and `save` sends the form with the codes. `save` doesn't look at the fields again,
 * so the caller has to go through `check` first.
 */
import { deskCard } from '@common/backend/desks'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { call, memberId, toast } from '@common/runtime/runtime'
import { showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import type { Codes } from '@common/verification/channels'
import { addressOf } from '@common/routes'
import { pages } from '@kit/page'
import { reactive, shallowRef, watch } from 'vue'
import { toastAndLeave } from '../../page/leave'
import { useLanguage } from '../../session/useLanguage'
import { useUserStore } from '../../session/userStore'
import { showUnknownOutcome } from '../../views/dialog/showUnknownOutcome'

export function useCard(from = '') {
  const { t } = useLanguage()
  const user = useUserStore()
  const load = useAsyncData(async () => {
    // Waits for the user's settings as well, though only the card is returned; if either fails, so
    // does the whole load.
    const [card] = await Promise.all([call(deskCard.card), user.getSetting()])
    return card
  }, memberId)
  const typed = reactive({ number: '', bank: '' })
  // A newly loaded card replaces what was typed, and a missing one empties both fields.
  watch(
    () => load.data,
    (card) => Object.assign(typed, { number: card?.bankCardNo ?? '', bank: card?.bankName ?? '' }),
  )

  const { busy, run } = useBusy()
  const isVerifying = shallowRef(false)

  function check(): void {
    if (typed.number && typed.bank) isVerifying.value = true
    else toast(t(typed.number ? 'qingshurukaihuyinhanh' : 'qingshuruyinhangzhanghu'))
  }

  const save = ({ mail, phone, google }: Codes) =>
    run(async () => {
      const card = { bankCardNo: typed.number, bankName: typed.bank }
      const codes = { emailCode: mail, mobileCode: phone, googleCode: google }
      const response = await call(deskCard.save, { ...card, ...codes })
      // Comes before the plain failure because the card may have been saved all the same.
      // `isVerifying` stays on in both cases.
      if (response.isUnknown) return showUnknownOutcome(response, from && addressOf(from), t('okay'))
      if (!succeeded(response)) return showError(response)
      isVerifying.value = false
      return toastAndLeave(t('czgg'), from ? () => pages.replace(addressOf(from)) : undefined)
    })

  return {
    load,
    user,
    typed,
    check,
    isVerifying,
    busy,
    save,
    sendCode: (channel: 'mail' | 'phone') => call(deskCard.sendCode, { type: channel === 'mail' ? 1 : 2 }),
  }
}
