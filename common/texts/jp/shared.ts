/*
 * Supplies the general Japanese texts: lists, buttons, login, toasts, date ranges, verification
 * and settings. shell.ts spreads them first, so a later file with the same key would replace one
 * of them without an error.
 */
import type * as en from '../en/shared'

/**
 * The toasts about sent requests keep known and unknown outcomes apart, since a user who repeats
 * an action that did happen would do it twice. outcomeUnknown says that it may have worked and
 * asks the user to look first, while neverArrived says that nothing was executed. sentBefore and
 * sentUnknown both ask before sending again, but only sentBefore states that the earlier request
 * was executed. cantUse is the first half of a sentence that qinglianxikefu completes, so their
 * order matters.
 */
export const shared: typeof en.shared = {
  // Lists
  no_data: 'データがありません',
  noFinds: '該当する結果がありません',
  pullData: '下に引っ張って更新',
  looseData: '指を離して更新',
  loading: '読み込み中…',
  noMore: 'これ以上ありません',
  search: '検索',
  clear: 'クリア',

  // Buttons
  confirm: '確定',
  queren: '確認',
  tijiao: '送信',
  quxiao: 'キャンセル',
  back: '戻る',
  fuzhi: 'コピー',
  okay: 'OK',
  openOutside: 'ブラウザで開く',
  reloadAgain: '再読み込み',

  // Login
  Login: 'ログイン',
  exceptionLogin: 'ログインしていません',
  register: '新規登録',

  // Toasts
  loadFail: '読み込めませんでした',
  loadFailTip: '通信環境をご確認ください',
  networkSwitch: '接続先の切替',
  networkError: '接続できません。通信環境をご確認ください。',
  fuzhisuccess: 'コピーしました',
  czsb: '操作に失敗しました。もう一度お試しください。',
  czgg: '完了しました',
  outcomeUnknown:
    '取引所から応答がありません。操作は完了している可能性があります。現在の表示を確認してから、もう一度お試しください。',
  stillLooking: '取引所の応答に時間がかかっています。結果が分かりしだいお知らせします。',
  lookingFor: '{time}に送信した内容を確認しています…',
  happenedOnce:
    '同じ内容がすでに送信されており、実行は1回だけです。もう一度実行する場合は、再度送信してください。',
  sentBefore: '{time}に同じ内容を送信し、実行されています。もう一度送信しますか？',
  sentUnknown:
    '{time}に同じ内容を送信しましたが、実行されたか確認できません。先にご確認ください。もう一度送信しますか？',
  sendAgain: 'もう一度送信',
  doneAfterAll: '先ほど送信した内容は、実行されていました。',
  refusedAfterAll: '先ほど送信した内容は拒否されました：{reason}',
  neverArrived: '先ほど送信した内容は取引所に届かなかったため、実行されていません。',
  stepTooLate: 'この操作が取引所に届く前に、注文は終了していました。',

  // Date range
  filterTime: '期間を選択',
  viewLast90DaysHistory: '過去90日間の履歴を確認できます',
  jin7tian: '過去7日',
  jin30tian: '過去30日',
  near90: '過去90日',
  applyDates: '確定',
  chongzhi: 'リセット',

  // Verification by a captcha and a code
  safeVerify: 'セキュリティ認証',
  shoujiyanzheng: '電話番号認証',
  EmailVerification: 'メール認証',
  gugeyanzheng: '認証アプリ',
  swipeRight: 'スライドしてパズルを完成させてください',
  newPuzzle: '別のパズルにする',
  chooseBindSafeVerify: '登録済みの認証方法を選択',
  canUseType: '別の認証方法を選択',
  mailbox: 'メール',
  shoujihaoma: '電話番号',
  // After a number or an address
  canUse: '利用可能',
  sendCode: '認証コードを送信',
  cantUse: 'どれも使えない場合は',
  qinglianxikefu: 'サポートに連絡',
  /** Of an order with an unknown status. */
  lookedInto: '確認中',

  // Settings
  Preferences: '言語と通貨',
  transactionSet: '取引設定',
  General_Setup: '一般',
  OrderConfirm: '注文前に確認する',
  marketPriceConfirm: '成行の全決済前に確認する',

  // Screens that the shell and the web app link to
  InviteFriends: '友達を招待',
  changjianwenti: 'よくあるご質問',
  shareTo: 'シェア',
  saveTheImage: '画像を保存',
  copyLink: 'リンクをコピー',
  imageSavedSuccessfully: '画像を保存しました',
  badPicture: 'この画像は読み込めません。別の画像を選択してください。',
  fileRefused: 'このファイルは送信できません。別のファイルを選択してください。',
  imageFailed: '画像を作成できませんでした。もう一度お試しください。',
}
