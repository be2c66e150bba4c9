/*
 * Korean texts for the tab bar, the session, payment links, favorites and shortcuts.
 */
import type * as en from '../en/core'

/**
 * leftModel means leaving without saving, the opposite of complete.
 */
export const core: typeof en.core = {
  // Tab bar
  shouye: '홈',
  quotes: '마켓',
  spot: '현물',
  contract: '선물',
  zichan: '자산',

  // Session
  loginMiss: '로그인이 만료되었습니다. 다시 로그인해 주세요.',

  // Payment links
  loginToPay: '결제하려면 로그인해 주세요',
  zhifsb: '결제에 실패했습니다',

  // Favorites
  addSuccess: '관심 목록에 추가했습니다',
  removeSuccess: '관심 목록에서 삭제했습니다',

  // Shortcuts
  noticeCenter: '공지사항',
  complete: '완료',
  leftModel: '저장 안 함',
}
