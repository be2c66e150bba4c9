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
import { type PaymentMethodDraft, toDraft, emptyDraft, toRequest, findMissing } from './draft'

const frenchCurrency = 'cny'

interface FormSetup {
  payTypes: PayType[]
  method?: PaymentMethod
}

export function usePaymentMethodForm(id: string, initialType: PayType | undefined) {
  const { t } = useLanguage()
  const user = useUserStore()
  /** Certified merchants choose the account holder's name. */
  const canChooseName = computed(() => user.setting.certifiedBusinessStatus === 1)

  const load = useAsyncData<FormSetup>(async () => {
    if (!user.setting.id) await user.getSetting()
    if (id) {
      const response = await call(paymentMethods.account, { receiveId: id })
      const { data: method } = response
      return { ...response, data: method && { payTypes: [method.payType], method } }
    }
    const response = await call(paymentMethods.groups, { frenchCurrency })
    return { ...response, data: response.data && { payTypes: response.data.map(({ payType }) => payType) } }
  })
  const draft = reactive<PaymentMethodDraft>({ ...emptyDraft, payType: initialType ?? 1 })
  watch(
    () => load.data,
    (setup) => {
      if (setup?.method) return void Object.assign(draft, toDraft(setup.method))
      const [first = 1] = setup?.payTypes ?? []
      if (!setup?.payTypes.includes(draft.payType)) draft.payType = first
      if (canChooseName.value) draft.holder = user.setting.realName ?? ''
    },
    { once: true },
  )

  /** Each payment type keeps its own QR code, so none is saved under another type. */
  const pictures = new Map<PayType, PaymentMethodDraft['picture']>()
  function choosePayType(payType: PayType): void {
    pictures.set(draft.payType, draft.picture)
    Object.assign(draft, { payType, picture: pictures.get(payType) ?? [] })
  }

  const isUploading = shallowRef(false)
  const isVerifying = shallowRef(false)
  function submit(): void {
    const missingText = findMissing(draft)
    if (isUploading.value) toast(t('c2c.stillUploading'))
    else if (missingText) toast(t(missingText))
    else isVerifying.value = true
  }

  const { busy, run } = useBusy()
  const save = ({ phone: phoneCode, mail: emailCode, google: googleCode }: Codes) =>
    run(async () => {
      const method = { ...toRequest(draft, canChooseName.value), phoneCode, emailCode, googleCode }
      const response = await (id
        ? call(paymentMethods.edit, { ...method, receiveId: id })
        : call(paymentMethods.add, { ...method, frenchCurrency }))
      if (response.isUnknown) return showUnknownOutcome(response)
      if (!succeeded(response)) return showError(response)
      isVerifying.value = false
      return toastAndLeave(t('tianjiagg'))
    })

  return {
    load,
    draft,
    choosePayType,
    canChooseName,
    isUploading,
    isVerifying,
    busy,
    submit,
    save,
    sendCode: (channel: SentChannel) =>
      call(paymentMethods.sendCode, { sendType: channel === 'phone' ? '2' : '1' }),
  }
}
