/*
 * Holds the Traditional Chinese texts of support tickets: the list with its filters, the details,
 * the form and the conversation.
 */
import type * as en from '../../en/web/tickets'

/**
 * `all_order` belongs to the status filter and `all` to the time filter, so they aren't
 * interchangeable. `stillUploading` has the same wording as its namesake in `order`.
 */
export const tickets: typeof en.tickets = {
  // The list
  my: '我的工單',
  submit: '提交工單',
  all_order: '全部',
  status_in: '進行中',
  status_handle: '已回覆',
  status_closed: '已關閉',
  chooseday: '選擇時間',
  all: '全部時間',
  d7: '近 7 天',
  d30: '近 30 天',
  m3: '近 3 個月',
  none: '該時段內暫無工單',

  // Details
  ticket: '工單',
  datecreated: '建立時間',
  dateclose: '關閉時間',
  type: '工單類型',
  mail: '聯絡信箱',
  comment: '問題描述',
  attachment: '附件',
  detail: '工單詳情',
  csreply: '客服回覆',
  latest: '最新',
  enter: '進入對話',
  close: '關閉工單',

  // The form
  type_tips: '請選擇工單類型',
  mail_tips: '請輸入聯絡信箱',
  comment_tips: '請描述您的問題',
  attachment_title: '圖片或影片（選填）',
  stillUploading: '有檔案尚未上傳完成，請稍候，或重新上傳、移除該檔案',
  success: '提交成功',
  success_summary: '客服將儘快回覆，請在工單中查看',
  view_detail: '查看工單',

  // The conversation
  chat: '工單對話',
  input: '請輸入回覆內容',
  send: '傳送',
  staff: '客服',
}
