/*
 * Simplified Chinese wording for support tickets: the list with its filters, the details, the form
 * for a new ticket and the conversation with the staff.
 */
import type * as en from '../../en/web/tickets'

/**
 * all_order is the "all" of the status filter and all that of the time filter, so they aren't
 * interchangeable. The keys ending in _tips ask for the input that is named by the label without
 * the suffix.
 */
export const tickets: typeof en.tickets = {
  // The list
  my: '我的工单',
  submit: '提交工单',
  all_order: '全部',
  status_in: '进行中',
  status_handle: '已回复',
  status_closed: '已关闭',
  chooseday: '选择时间',
  all: '全部时间',
  d7: '近 7 天',
  d30: '近 30 天',
  m3: '近 3 个月',
  none: '该时段内暂无工单',

  // Details
  ticket: '工单',
  datecreated: '创建时间',
  dateclose: '关闭时间',
  type: '工单类型',
  mail: '联系邮箱',
  comment: '问题描述',
  attachment: '附件',
  detail: '工单详情',
  csreply: '客服回复',
  latest: '最新',
  enter: '进入对话',
  close: '关闭工单',

  // The form
  type_tips: '请选择工单类型',
  mail_tips: '请输入联系邮箱',
  comment_tips: '请描述您的问题',
  attachment_title: '图片或视频（选填）',
  stillUploading: '有文件尚未上传完成，请稍候，或重新上传、移除该文件',
  success: '提交成功',
  success_summary: '客服将尽快回复，请在工单中查看',
  view_detail: '查看工单',

  // The conversation
  chat: '工单对话',
  input: '请输入回复内容',
  send: '发送',
  staff: '客服',
}
