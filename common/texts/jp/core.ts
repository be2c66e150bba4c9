/*
 * Supplies the Japanese texts for the tab bar, session, payment links, favorites and shortcuts,
 * which shell.ts spreads in right after the shared ones.
 */
import type * as en from '../en/core'

export const core: typeof en.core = {
  // Tab bar
  shouye: 'ホーム',
  quotes: 'マーケット',
  spot: '現物',
  contract: '先物',
  zichan: '資産',

  // Session
  loginMiss: 'セッションが終了しました。もう一度ログインしてください。',

  // Payment links
  loginToPay: 'お支払いにはログインが必要です',
  zhifsb: 'お支払いに失敗しました',

  // Favorites
  addSuccess: 'お気に入りに追加しました',
  removeSuccess: 'お気に入りから削除しました',

  // Shortcuts
  noticeCenter: 'お知らせ',
  complete: '完了',
  leftModel: '保存しない',
}
