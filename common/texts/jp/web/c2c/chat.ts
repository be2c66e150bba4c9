/*
 * Japanese texts for the C2C chat, nested under chatPage so that spreading the group adds a single
 * key to c2c.
 */
import type * as en from '../../../en/web/c2c/chat'

/**
 * Keep {name} in the tip, as the counterparty's verified name goes there.
 */
export const chat: typeof en.chat = {
  chatPage: {
    tip: '相手の本人確認済みの名前は{name}です。別名義の口座や、この注文以外での取引には応じないでください。',
    slTip: 'お困りですか？',
    cs: 'サポートに連絡',
    slRes: 'メッセージを選択',
    slRes2: '相手に伝える',
    sending: '送信中…',
    repeat: 'まだ応答がありません。タップして再送信',
    notSent:
      '接続がないため送信できませんでした。自動的に再接続しますので、少し待ってからもう一度お試しください。',
    offline: '接続が切れました。再接続中…',
  },
}
