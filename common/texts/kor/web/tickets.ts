/*
 * Holds the Korean texts for support requests: the list with its filters, the details, the form
 * for a new request and the conversation.
 */
import type * as en from '../../en/web/tickets'

/**
 * all_order and all aren't interchangeable: the first says "all", the second "whole period", next
 * to d7, d30 and m3. status_closed and dateclose share the word "종료", as a state and as a label.
 */
export const tickets: typeof en.tickets = {
  // The list
  my: '문의 내역',
  submit: '새 문의',
  all_order: '전체',
  status_in: '진행 중',
  status_handle: '답변 완료',
  status_closed: '종료',
  chooseday: '기간',
  all: '전체 기간',
  d7: '7일',
  d30: '30일',
  m3: '3개월',
  none: '이 기간의 문의가 없습니다',

  // Details
  ticket: '문의',
  datecreated: '접수',
  dateclose: '종료',
  type: '유형',
  mail: '이메일',
  comment: '문의 내용',
  attachment: '사진 또는 동영상',
  detail: '문의 상세',
  csreply: '고객센터 답변',
  latest: '최근',
  enter: '대화 열기',
  close: '문의 종료',

  // The form
  type_tips: '유형을 선택해 주세요',
  mail_tips: '연락받을 이메일을 입력하세요',
  comment_tips: '문의 내용을 입력해 주세요',
  attachment_title: '사진 또는 동영상 (선택)',
  stillUploading: '아직 업로드되지 않은 파일이 있습니다. 잠시 기다리거나 다시 보내거나 삭제해 주세요.',
  success: '문의가 접수되었습니다',
  success_summary: '곧 답변해 드리겠습니다. 답변은 문의 내역에서 확인하세요.',
  view_detail: '문의 보기',

  // The conversation
  chat: '대화',
  input: '메시지를 입력하세요',
  send: '보내기',
  staff: '고객센터',
}
