/*
 * Contains the Vietnamese texts of the page about the exchange, with its links and social
 * networks.
 */
import type * as en from '../../en/web/about'

/**
 * The name of the exchange is written out in aboutTip1 and also in the home texts, so renaming it
 * means changing both. {version} takes the bare number.
 */
export const about: typeof en.about = {
  about: 'Giới thiệu',
  aboutTip1:
    'Tarvello là sàn giao dịch trong túi bạn: theo dõi thị trường, giao dịch giao ngay và hợp đồng, quản lý mọi coin ở một nơi.',
  aboutTip2:
    'Bạn có thể mua coin từ thành viên khác hoặc theo giá cố định, để coin nhàn rỗi sinh lời và gửi coin cho bạn bè.',
  aboutTip3:
    'Chỉ với mã mà riêng bạn nhận được, tài sản mới chuyển đi được. Giá coin có thể tăng hoặc giảm: chỉ giao dịch với số tiền bạn chấp nhận mất.',
  installedVersion: 'Phiên bản {version}',

  // Links
  privacyPolicy: 'Chính sách quyền riêng tư',
  checkUpdate: 'Kiểm tra bản cập nhật',
  findNewVersion: 'Có phiên bản mới',

  // Social networks
  CommunityCommunication: 'Cộng đồng',
  noCommunity: 'Sàn chưa có tài khoản mạng xã hội.',
}
