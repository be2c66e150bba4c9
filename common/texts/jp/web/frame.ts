/*
 * Japanese texts for common buttons, field prompts, uploads and missing pages.
 */
import type * as en from '../../en/web/frame'

/**
 * videoMax spells out its 20 MB limit, while maxPhoto and maxLimitFile receive theirs through
 * markers.
 */
export const frame: typeof en.frame = {
  // Buttons and fields
  next: '次へ',
  fanhui: '戻る',
  plsInput: '入力してください：',
  qxuanzhe: '選択してください：',

  // Toasts
  transferInFail: 'コピーできませんでした。もう一度お試しください。',

  // Uploads
  photo: '写真',
  video: '動画',
  maxPhoto: '写真のサイズは{maxSize}までです',
  videoMax: '動画のサイズは20 MBまでです',
  maxLimitFile: 'ファイルのサイズは{max}までです',

  // Missing screens
  noScreen: 'ページが見つかりません',
  noScreenInfo: 'お使いのバージョンのアプリにはこのページがありません。',
}
