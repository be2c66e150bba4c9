import type { PaymentMethod, PayType } from '@common/records/c2c/paymentMethods'
import type { WebTextKey } from '@common/texts/web'

export interface PaymentMethodDraft {
  payType: PayType
  holder: string
  number: string
  bank: string
  branch: string
  /** Address of the QR code, at most one. */
  picture: readonly string[]
}

export const emptyDraft: PaymentMethodDraft = {
  payType: 1,
  holder: '',
  number: '',
  bank: '',
  branch: '',
  picture: [],
}

export const toDraft = (method: PaymentMethod): PaymentMethodDraft => ({
  payType: method.payType,
  holder: method.realName,
  number: method.payAccountNo ?? '',
  bank: method.payBankName ?? '',
  branch: method.payBankBranchName ?? '',
  picture: method.qrCodeUrl ? [method.qrCodeUrl] : [],
})

export function findMissing({ payType, number, bank, picture }: PaymentMethodDraft): WebTextKey | undefined {
  if (payType !== 1) return picture.length ? undefined : 'c2c.noPicture'
  if (!number.trim()) return 'c2c.noNumber'
  return bank.trim() ? undefined : 'c2c.noBank'
}

export function toRequest(
  { payType, holder, number, bank, branch, picture }: PaymentMethodDraft,
  canChooseName: boolean,
) {
  const common = { payType, ...(canChooseName && { realName: holder.trim() }) }
  return payType === 1
    ? {
        ...common,
        payAccountNo: number.trim(),
        payBankName: bank.trim(),
        payBankBranchName: branch.trim(),
      }
    : { ...common, qrCodeUrl: picture[0] ?? '' }
}
