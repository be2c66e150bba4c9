/*
 * Provides the Vietnamese texts of the help center, its sections and the contact with support
 * staff.
 */
import type * as en from '../en/help'

/**
 * These keys are also spread into the web texts, so a new name here must not clash there.
 */
export const help: typeof en.help = {
  // Title of an article
  detail: 'Chi tiết',

  // Support staff
  customer: 'Hỗ trợ trực tuyến',
  noChat: 'Hiện không có trò chuyện trực tuyến. Trung tâm trợ giúp giải đáp những câu hỏi thường gặp.',

  HelpCenter: 'Trung tâm trợ giúp',
  HelpCenterTitle: 'Chúng tôi có thể giúp gì?',
  pleaseEnterYourQuestion: 'Nhập câu hỏi của bạn',

  // Sections
  c2cTrade: 'Giao dịch C2C',
  xinshouzhinan: 'Cho người mới',
  jiaoyizhinan: 'Hướng dẫn giao dịch',
  bizhongziliao: 'Thông tin về coin',
  defiHelp: 'DeFi',
}
