/*
 * Japanese labels for C2C orders: their states, prices, numbers and proofs.
 */
import type * as en from '../../en/web/c2cOrders'

/**
 * The annotation demands the keys of the English dictionary, so a key added there must be added
 * here too.
 */
export const c2cOrders: typeof en.c2cOrders = {
  daifukuan: '支払い待ち',
  dengdaifangbi: 'リリース待ち',
  shensuzhong: '異議申し立て中',
  buyerCancelled: '買い手がキャンセル',
  jiaoywc: '完了',
  unPrice: '単価',
  quxiaodingdan: '注文取消',
  dingdanhao: '注文番号',

  goumaixunibi: 'コインの購入',
  chushouxunibi: 'コインの売却',
  haveSold: '売却済み',
  weixin: 'WeChat',
  youProof: 'あなたの証拠',
  theirProof: '相手の証拠',
}
