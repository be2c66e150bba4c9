/*
 * Japanese texts for support requests: the list and its filters, the details, the form and the
 * conversation.
 */
import type * as en from '../../en/web/tickets'

/**
 * all_order belongs with the statuses and all with the periods, so their texts differ.
 * stillUploading is word for word the sentence in the C2C order texts; reword both together to
 * keep them alike.
 */
export const tickets: typeof en.tickets = {
  // The list
  my: 'お問い合わせ',
  submit: '新しいお問い合わせ',
  all_order: 'すべて',
  status_in: '対応中',
  status_handle: '回答あり',
  status_closed: '終了',
  chooseday: '期間',
  all: '全期間',
  d7: '7日間',
  d30: '30日間',
  m3: '3か月',
  none: 'この期間のお問い合わせはありません',

  // Details
  ticket: 'お問い合わせ',
  datecreated: '受付日時',
  dateclose: '終了日時',
  type: '種類',
  mail: 'メールアドレス',
  comment: 'お問い合わせ内容',
  attachment: '画像・動画',
  detail: 'お問い合わせ',
  csreply: 'サポートからの回答',
  latest: '最新',
  enter: '会話を開く',
  close: 'お問い合わせを終了',

  // The form
  type_tips: '種類を選んでください',
  mail_tips: 'ご連絡先のメールアドレス',
  comment_tips: '内容をご記入ください',
  attachment_title: '画像・動画（任意）',
  stillUploading: 'まだ届いていないファイルがあります。少し待つか、もう一度送るか、削除してください。',
  success: '受け付けました',
  success_summary: 'まもなく担当者が回答します。回答はお問い合わせでご覧ください。',
  view_detail: '内容を見る',

  // The conversation
  chat: '会話',
  input: 'メッセージを入力',
  send: '送信',
  staff: 'サポート',
}
