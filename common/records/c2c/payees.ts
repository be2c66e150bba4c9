/** Bank card, WeChat, Alipay. */
export type PayType = 1 | 2 | 3

/** An account on which a member is paid. */
export interface PayeeAccount {
  receiveId: number
  payType: PayType
  payTypeName: string
  payLogo: string
  realName: string
  /** Cards have a number and a bank, the others a picture to scan. */
  payAccountNo?: string
  payBankName?: string
  payBankBranchName?: string
  qrCodeUrl?: string
  /** One currency, or several with "," in between. */
  frenchCurrency: string
}

/** A way of paying that is on offer, with the member's own accounts of that kind. Without any the list is missing. */
export interface PayGroup {
  payType: PayType
  payTypeName: string
  payLogo: string
  receiveInfos?: PayeeAccount[]
}
