/*
 * Japanese labels for the details of a trading order, including its trigger and executed values.
 */
import type * as en from '../../en/web/orderDetail'

/**
 * buyPing closes a short and sellPing a long, because a short is closed by buying.
 */
export const orderDetail: typeof en.orderDetail = {
  entrustDetail: '注文の詳細',
  buyPing: 'ショート決済',
  sellPing: 'ロング決済',
  jiaoyizhuabgtai: '状態',
  entrustType: '注文方法',
  zhiyingzhisun: 'トリガー',
  chufajiage: 'トリガー価格',
  yichengjiaoshul: '約定数量',
  chengjiaozhuanjia: '平均約定価格',
  entrustAmount: '注文金額',
  amountCompleted: '約定金額',
  weituoshijian: '注文日時',
  submitTime: '約定日時',
  lastPrice: '約定価格',
  revoke: '注文を取り消す',
}
