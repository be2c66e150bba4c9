/**
 * Covers support tickets: the list with its filters, one ticket, the form for a new one and the
 * conversation. The list has two filters, so all_order means every status and all means every
 * period; none is for a period without tickets. Two keys say "Closed": status_closed is a state,
 * dateclose labels a date. Keys such as my and chat also exist in the C2C texts with other
 * wordings, so keep this table apart from those.
 */
export const tickets = {
  // The list
  my: 'My tickets',
  submit: 'New ticket',
  all_order: 'All',
  status_in: 'In progress',
  status_handle: 'Answered',
  status_closed: 'Closed',
  chooseday: 'Period',
  all: 'Any time',
  d7: '7 days',
  d30: '30 days',
  m3: '3 months',
  none: 'No tickets in this period',

  // Details
  ticket: 'Ticket',
  datecreated: 'Opened',
  dateclose: 'Closed',
  type: 'Type',
  mail: 'Email',
  comment: 'Your question',
  attachment: 'Picture or video',
  detail: 'Ticket',
  csreply: 'Answer from support',
  latest: 'Latest',
  enter: 'Open the conversation',
  close: 'Close ticket',

  // The form
  type_tips: 'Please choose a type',
  mail_tips: 'Where we can reach you',
  comment_tips: 'Please describe your question',
  attachment_title: 'Picture or video (optional)',
  stillUploading: "A file hasn't arrived yet. Wait a moment, or send it again or remove it.",
  success: 'We have your question',
  success_summary: "We'll answer soon. You'll find the answer in your ticket.",
  view_detail: 'Open the ticket',

  // The conversation
  chat: 'Conversation',
  input: 'Write to support',
  send: 'Send',
  staff: 'Support',
}
