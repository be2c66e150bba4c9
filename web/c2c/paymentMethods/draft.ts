import type { PaymentMethod, PayType } from '@common/records/c2c/paymentMethods'
import type { WebTextKey } from '@common/texts/web'

/** An account as its form holds it. */
export interface PaymentMethodDraft {
  payType: PayType
  holder: string
  number: string
  bank: string
  branch: string
  /** Addresses of the picture to scan: one at most. */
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

/** The first thing that is missing. Cards have a number and a bank, the others a picture. */
export function findMissing({ payType, number, bank, picture }: PaymentMethodDraft): WebTextKey | undefined {
  if (payType !== 1) return picture.length ? undefined : 'c2c.noPicture'
  if (!number.trim()) return 'c2c.noNumber'
  return bank.trim() ? undefined : 'c2c.noBank'
}

/** As it is sent: only what belongs to its kind, and a name only from members who may choose one. */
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
