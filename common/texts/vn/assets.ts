import type * as en from '../en/assets'

export const assets: typeof en.assets = {
  // From one account to the other
  cong: 'Từ',
  dao: 'Đến',
  spotAccount: 'Ví giao ngay',
  contractAccount: 'Ví hợp đồng',
  swapAccounts: 'Đổi chiều',
  allTransfer: 'Tất cả',
  maxCanOut: 'Có thể chuyển',
  inUse: 'Đang dùng',
  occupyExplainTitle: 'Đang dùng',
  occupyExplainContent:
    'Tài sản đang được giữ cho lệnh chờ và vị thế. Bạn có thể chuyển sau khi lệnh khớp, bị hủy hoặc vị thế được đóng.',
  canNotBeEmpty: 'Nhập số lượng',
  huazhuanchenggong: 'Đã chuyển',
  transferFail: 'Chuyển không thành công. Vui lòng thử lại.',
  'transfer-tips-for-contract-activity':
    'Bạn đang tham gia chương trình thưởng trải nghiệm. Chuyển số này ra khỏi ví hợp đồng sẽ kết thúc chương trình và tiền thưởng bị thu hồi. Vẫn chuyển?',
}
