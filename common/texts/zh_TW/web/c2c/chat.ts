/*
 * Holds the Traditional Chinese texts of an order chat, nested under `chatPage`; `{name}` must
 * stay in `tip`.
 */
import type * as en from '../../../en/web/c2c/chat'

export const chat: typeof en.chat = {
  chatPage: {
    tip: '對方實名為 {name}。請勿相信其他姓名的帳戶，也不要在訂單之外交易。',
    slTip: '遇到問題？',
    cs: '聯絡客服',
    slRes: '選擇訊息',
    slRes2: '給對方留言',
    sending: '傳送中…',
    repeat: '尚未收到回應，點擊重送',
    notSent: '未傳送：目前沒有連線。連線會自動恢復，請稍後重試。',
    offline: '連線已中斷，正在重新連線…',
  },
}
