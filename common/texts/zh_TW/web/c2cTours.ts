/*
 * Holds the Traditional Chinese steps of two C2C tours.
 */
import type * as en from '../../en/web/c2cTours'

/**
 * `t2` is the title of `d2`; the selling tour has no step 1.
 */
export const c2cTours: typeof en.c2cTours = {
  termGuid: {
    next: '下一步',
  },
  c2cBuyGuid: {
    t1: '聯絡賣家',
    d1: '訂單完成前，您可以在這裡與賣家溝通。',
    t2: '向此帳戶支付該金額',
    d2: '請使用您自己的銀行或付款 App 付款，點擊即可複製。',
    t3: '保留付款截圖',
    d3: '如有爭議，付款截圖能幫助您證明。',
    t4: '告知已付款',
    d4: '賣家收到通知後才會放幣。',
  },
  c2cSellGuid: {
    t2: '在這裡放幣',
    d2: '買家付款且您確認到帳後，點擊此按鈕放幣。',
  },
}
