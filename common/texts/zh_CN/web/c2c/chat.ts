/*
 * Chinese texts for the chat between the two sides of an order.
 */
import type * as en from '../../../en/web/c2c/chat'

/**
 * repeat means no answer has come yet, while notSent means that nothing left the device.
 */
export const chat: typeof en.chat = {
  chatPage: {
    tip: '对方实名为 {name}。请勿相信其他姓名的账户，也不要在订单之外交易。',
    slTip: '遇到问题？',
    cs: '联系客服',
    slRes: '选择消息',
    slRes2: '给对方留言',
    sending: '发送中…',
    repeat: '尚未收到回应，点击重发',
    notSent: '未发送：当前没有连接。连接会自动恢复，请稍后重试。',
    offline: '连接已断开，正在重新连接…',
  },
}
