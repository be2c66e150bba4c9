import type { PaymentMethod, PayType } from '@common/records/c2c/paymentMethods'
import type { WebTextKey } from '@common/texts/web'

/** An account as its form holds it. */
export interface AccountDraft {
  way: PayType
  holder: string
  number: string
  bank: string
  branch: string
  /** Addresses of the picture to scan: one at most. */
  picture: readonly string[]
}

export const emptyDraft: AccountDraft = { way: 1, holder: '', number: '', bank: '', branch: '', picture: [] }

export const draftOf = (account: PaymentMethod): AccountDraft => ({
  way: account.payType,
  holder: account.realName,
  number: account.payAccountNo ?? '',
  bank: account.payBankName ?? '',
  branch: account.payBankBranchName ?? '',
  picture: account.qrCodeUrl ? [account.qrCodeUrl] : [],
})

/** The first thing that is missing. Cards have a number and a bank, the others a picture. */
export function missingIn({ way, number, bank, picture }: AccountDraft): WebTextKey | undefined {
  if (way !== 1) return picture.length ? undefined : 'c2c.noPicture'
  if (!number.trim()) return 'c2c.noNumber'
  return bank.trim() ? undefined : 'c2c.noBank'
}

/** As it is sent: only what belongs to its kind, and a name only from members who may choose one. */
export function fieldsOf({ way, holder, number, bank, branch, picture }: AccountDraft, mayName: boolean) {
  const own = { payType: way, ...(mayName && { realName: holder.trim() }) }
  return way === 1
    ? {
        ...own,
        payAccountNo: number.trim(),
        payBankName: bank.trim(),
        payBankBranchName: branch.trim(),
      }
    : { ...own, qrCodeUrl: picture[0] ?? '' }
}
