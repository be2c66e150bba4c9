/** Bank card, WeChat, Alipay. */
export type PayType = 1 | 2 | 3

export interface PaymentMethod {
  receiveId: number
  payType: PayType
  payTypeName: string
  payLogo: string
  realName: string
  /** Bank cards have a number and a bank, the others a QR code. */
  payAccountNo?: string
  payBankName?: string
  payBankBranchName?: string
  qrCodeUrl?: string
  /** One currency, or several joined by ",". */
  frenchCurrency: string
}

/** A payment type, with the user's payment methods of this type. The list is missing if there are none. */
export interface PayTypeOption {
  payType: PayType
  payTypeName: string
  payLogo: string
  receiveInfos?: PaymentMethod[]
}
