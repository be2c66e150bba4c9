import { paymentMethods } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import type { Codes, SentChannel } from '@common/verification/channels'
import type { PaymentMethod, PayType } from '@common/records/c2c/paymentMethods'
import { computed, reactive, shallowRef, watch } from 'vue'
import { toastAndLeave } from '../../page/leave'
import { useLanguage } from '../../session/useLanguage'
import { useUserStore } from '../../session/userStore'
import { showUnknownOutcome } from '../../views/dialog/showUnknownOutcome'
import { type AccountDraft, draftOf, emptyDraft, fieldsOf, missingIn } from '../accounts/account'

const frenchCurrency = 'cny'

interface Start {
  offered: PayType[]
  account?: PaymentMethod
}

/** A new account on which the member is paid, or with an `id` the change of one. */
export function usePaymentMethodForm(id: string, wanted: PayType | undefined) {
  const { t } = useLanguage()
  const user = useUserStore()
  /** Certified merchants choose the name on their accounts. */
  const mayName = computed(() => user.setting.certifiedBusinessStatus === 1)

  /** Ways of being paid that are on offer, and the account that is changed. */
  const start = useAsyncData<Start>(async () => {
    if (!user.setting.id) await user.getSetting()
    if (id) {
      const answer = await call(paymentMethods.account, { receiveId: id })
      const { data: account } = answer
      return { ...answer, data: account && { offered: [account.payType], account } }
    }
    const answer = await call(paymentMethods.groups, { frenchCurrency })
    return { ...answer, data: answer.data && { offered: answer.data.map(({ payType }) => payType) } }
  })
  const draft = reactive<AccountDraft>({ ...emptyDraft, way: wanted ?? 1 })
  watch(
    () => start.data,
    (known) => {
      if (known?.account) return void Object.assign(draft, draftOf(known.account))
      const [first = 1] = known?.offered ?? []
      if (!known?.offered.includes(draft.way)) draft.way = first
      if (mayName.value) draft.holder = user.setting.realName ?? ''
    },
    { once: true },
  )

  /** Each way has a picture of its own: no buyer scans that of another one. */
  const pictures = new Map<PayType, AccountDraft['picture']>()
  function chooseWay(way: PayType): void {
    pictures.set(draft.way, draft.picture)
    Object.assign(draft, { way, picture: pictures.get(way) ?? [] })
  }

  const isUploading = shallowRef(false)
  const isProving = shallowRef(false)
  function submit(): void {
    const missing = missingIn(draft)
    if (isUploading.value) toast(t('c2c.stillUploading'))
    else if (missing) toast(t(missing))
    else isProving.value = true
  }

  const { busy, run } = useBusy()
  const save = ({ phone: phoneCode, mail: emailCode, google: googleCode }: Codes) =>
    run(async () => {
      const account = { ...fieldsOf(draft, mayName.value), phoneCode, emailCode, googleCode }
      const answer = await (id
        ? call(paymentMethods.edit, { ...account, receiveId: id })
        : call(paymentMethods.add, { ...account, frenchCurrency }))
      if (answer.isUnknown) return showUnknownOutcome(answer)
      if (!succeeded(answer)) return showError(answer)
      isProving.value = false
      return toastAndLeave(t('tianjiagg'))
    })

  return {
    start,
    draft,
    chooseWay,
    mayName,
    isUploading,
    isProving,
    busy,
    submit,
    save,
    sendCode: (channel: SentChannel) =>
      call(paymentMethods.sendCode, { sendType: channel === 'phone' ? '2' : '1' }),
  }
}
