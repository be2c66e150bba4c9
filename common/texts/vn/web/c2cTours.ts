/*
 * Words the Vietnamese guided tours of a C2C order, one for the buyer and one for the seller.
 */
import type * as en from '../../en/web/c2cTours'

/**
 * Each t is a title and the d with the same number its explanation. The buyer's order matters:
 * pay, keep the picture, then report the payment, since the seller releases the coins after that.
 */
export const c2cTours: typeof en.c2cTours = {
  termGuid: {
    next: 'Tiếp',
  },
  c2cBuyGuid: {
    t1: 'Nhắn cho người bán',
    d1: 'Hai bên có thể nhắn cho nhau ở đây cho đến khi đơn hoàn tất.',
    t2: 'Trả số tiền này vào tài khoản này',
    d2: 'Dùng ngân hàng hoặc ứng dụng thanh toán của bạn. Chạm để sao chép từng dòng.',
    t3: 'Lưu lại ảnh',
    d3: 'Ảnh thanh toán sẽ giúp bạn nếu hai bên bất đồng.',
    t4: 'Báo rằng bạn đã trả tiền',
    d4: 'Chỉ khi đó người bán mới mở khóa coin cho bạn.',
  },
  c2cSellGuid: {
    t2: 'Mở khóa coin tại đây',
    d2: 'Khi người mua đã trả và tiền đã vào tài khoản của bạn, nút này sẽ gửi coin.',
  },
}
