/*
 * Supplies the Japanese texts for sharing a picture. They stay a group in the shell, because
 * shouyi is the rate here but the profit in positions.ts.
 */
import type * as en from '../en/share'

export const share: typeof en.share = {
  name: 'シェア',

  // Choices for the picture
  profitType: '画像に表示する内容',
  onlyProfit: '損益率のみ',
  profitAndRate: '損益率と損益額',

  // Status

  // On the picture
  fenxiang: 'シェア日時',
  shouyi: '損益率',
  yipingcang: '決済済み',
  weipingcang: '保有中',
  profit: '損益額',
  kaicangjia: '建値',
  pingcangjiage: '決済価格',
  inviteCode: '招待コード',
  saoma: 'スキャンして登録',
  trade: 'いつでもどこでも取引',
  download: 'ダウンロード',
}
