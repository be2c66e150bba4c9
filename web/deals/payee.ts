import type { PayType } from '@common/records/c2c/paymentMethods'
import type { Trade } from '@common/records/c2c/trades'
import type { Translate, WebTextKey } from '@common/texts/web'
import type { Fact } from '../views/fact'

/** Bank cards have a number and a bank, other payment types a QR code. */
export interface Payee {
  payType?: PayType
  name?: string
  account?: string
  bank?: string
  qrCode?: string
  qrName?: string
  qrNote?: string
}

export function payeeOf(trade: Trade): Payee {
  const { side, role } = trade
  const qr = {
    qrName: trade.qrCodeRealName,
    // A private note of the merchant.
    qrNote: role === 'merchant' ? trade.qrCodeRemark : undefined,
  }
  const isMerchantPaid = (side === 'seller') === (role === 'merchant')
  return isMerchantPaid
    ? {
        payType: trade.merchantPayType,
        name: trade.merchantRealName,
        account: trade.merchantPayAccountNo,
        bank: trade.merchantPayBankName,
        qrCode: trade.merchantQrCodeUrl,
        ...qr,
      }
    : {
        payType: trade.tradePayType,
        name: trade.tradeRealName,
        account: trade.tradePayAccountNo,
        bank: trade.tradePayBankName,
        qrCode: trade.tradeQrCodeUrl,
        ...qr,
      }
}

export const payTypeTexts = {
  1: 'c2c.bankCard',
  2: 'c2c.wechatPay',
  3: 'c2c.aliPay',
} as const satisfies Record<PayType, WebTextKey>

/** False for payment types that are newer than this app. */
export const isKnownPayType = (payType: PayType): boolean => payType in payTypeTexts

export const payTypeLabel = (payType: PayType, t: Translate): string =>
  t(payTypeTexts[payType]) || t('c2c.anotherWay')

/** The payment type within a sentence. Unknown ones refer to the details below. */
export const payTypeName = (payType: PayType | undefined, t: Translate): string =>
  payType ? t(payTypeTexts[payType]) || t('c2c.otherWay') : ''

const accountNames = {
  1: 'c2c.bankAccount',
  2: 'c2c.wechatAccount',
  3: 'c2c.aliAccount',
} as const satisfies Record<PayType, WebTextKey>

export function payeeFacts(payee: Payee, t: Translate): Fact[] {
  const { payType, name, account, bank, qrCode, qrName, qrNote } = payee
  const facts: [WebTextKey, string | undefined][] = [
    ['compellation', name],
    [accountNames[payType ?? 1] ?? 'shoukuanzhanghao', qrCode ? '' : account],
    ['kaihuyinhanh', payType === 2 || payType === 3 ? '' : bank],
    ['c2c.c2cReciveName', qrCode ? qrName : ''],
    ['c2c.c2cReciveNameQR', qrCode ? qrNote : ''],
  ]
  return facts.flatMap(([text, value]) => (value ? [{ name: t(text), value, copied: value }] : []))
}
