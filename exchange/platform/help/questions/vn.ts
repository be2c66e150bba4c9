/*
 * Holds examples of how people ask about each topic in Vietnamese, under the same topic names as
 * the English list. listenerFor learns each line twice, as written here and without its marks, so
 * the lines need their full marks and no second spelling: "phí maker và taker" also matches "phi
 * maker va taker". A line without marks, such as "mua nhanh", is learned once. Unmarked words tell
 * less, because different ones fall together: "bán" and "bạn" both become "ban".
 */
import type { Questions } from '../topic'

/**
 * One question per line. Keep đ small: bare replaces only the small letter, and it runs before
 * plain lowers the case. Spaces part the syllables, so each syllable is weighed by itself, and few
 * are long enough to be cut at six letters. In "lì xì hết hạn", "lì" and "xì" stand under packets
 * alone and weigh about 7.9 each, while "hết" and "hạn" stand under five topics and weigh about
 * 2.3 each. The question thus shares 15.8 of its 20.4 with "mã lì xì", but only 4.6 with "mã hết
 * hạn rồi" under code.
 */
export const vn: Questions = {
  fees: `
    phí giao dịch là bao nhiêu
    giao dịch tốn bao nhiêu phí
    sao tôi bị trừ phí
    tỷ lệ phí spot
    phí cao quá, có giảm được không
    phiếu có trả được phí không
    đóng vị thế có mất phí không
    mua coin bị thiếu 0.1%
    bạn lấy bao nhiêu hoa hồng
    phí maker và taker`,
  funding: `
    phí funding là gì
    sao tôi phải trả funding
    khi nào tính funding tiếp theo
    cứ 8 giờ lại bị trừ tiền
    long hay short trả phí funding
    tỷ lệ funding âm
    tính phí funding thế nào
    làm sao để tránh funding
    tôi nhận được phí funding là sao
    spot có phí funding không`,
  liquidation: `
    sao tôi bị thanh lý
    giá thanh lý là gì
    vị thế của tôi bị thanh lý
    vị thế tự đóng và mất hết tiền
    làm sao để không bị cháy tài khoản
    không đủ ký quỹ
    tỷ lệ ký quỹ quá cao
    còn bao xa tới giá thanh lý
    bị cháy lệnh
    đóng vị thế bắt buộc`,
  code: `
    tôi không nhận được mã xác minh
    mã của tôi đâu
    sms không tới
    email không có mã
    mã bị sai
    mã hết hạn rồi
    mã có hiệu lực bao lâu
    gửi lại mã
    không có tin nhắn otp
    phải nhập mã nào`,
  lostAuthenticator: `
    tôi bị mất ứng dụng xác thực
    đổi điện thoại nên mất mã xác thực
    mất điện thoại thì đăng nhập thế nào
    lỡ xóa google authenticator
    tôi quên mật khẩu
    không đăng nhập được
    đặt lại mật khẩu
    làm sao tắt xác thực hai lớp
    không mở được ứng dụng xác thực
    điện thoại cũ hỏng, không vào được tài khoản`,
  secure: `
    làm sao bảo vệ tài khoản
    tài khoản của tôi có an toàn không
    hình như tôi bị hack
    có người đăng nhập vào tài khoản của tôi
    có người tự xưng là hỗ trợ hỏi mật khẩu
    đây có phải lừa đảo không
    cài ứng dụng xác thực thế nào
    tôi muốn đổi mật khẩu
    liên kết email thế nào
    tăng bảo mật tài khoản`,
  missing: `
    khoản nạp của tôi ở đâu
    nạp coin chưa về
    tôi đã gửi coin nhưng chưa thấy
    gửi usdt một tiếng rồi chưa tới
    khoản nạp vẫn đang xác nhận
    nạp cần mấy xác nhận
    nạp mất bao lâu
    khi nào tiền nạp về
    hash báo thành công nhưng không có số dư
    mất khoản nạp`,
  withdraw: `
    làm sao để rút coin
    gửi coin về ví của tôi
    rút tiền mất bao lâu
    lệnh rút vẫn đang xét duyệt
    khi nào tiền rút về
    có hủy lệnh rút được không
    rút tiền thế nào
    rút tối thiểu bao nhiêu
    tôi muốn chuyển coin sang sàn khác
    gửi coin cho bạn là thành viên ở đây`,
  locked: `
    sao tôi không rút được
    rút coin bị chặn
    trong 24 giờ không gửi được gì
    tài khoản của tôi bị khóa
    đổi mật khẩu xong không rút được
    sao phải chờ 24 giờ
    không chuyển tài sản đi được
    tài sản bị đóng băng
    khi nào rút lại được
    không thể gửi coin cho người khác`,
  memo: `
    memo là gì
    tôi quên điền memo
    gửi coin mà không có memo
    điền sai memo
    memo của tôi ở đâu
    xrp có cần tag không
    tag là gì
    có bắt buộc điền memo không
    sàn kia hỏi memo
    memo với tag có giống nhau không`,
  networks: `
    nên chọn mạng nào
    trc20 là gì
    erc20 hay trc20
    tôi chọn sai mạng
    gửi usdt nhầm chuỗi
    sao có nhiều mạng vậy
    mạng nào rẻ nhất
    bep20 khác erc20 chỗ nào
    mạng có phải giống nhau không
    blockchain là gì`,
  packets: `
    lì xì hoạt động thế nào
    gửi lì xì thế nào
    tôi không nhận được lì xì
    lì xì hết hạn
    mở lì xì thế nào
    lì xì còn thừa có được trả lại không
    mã lì xì
    một lì xì chia cho mấy người
    tặng coin cho nhiều bạn bằng liên kết
    lì xì của tôi ở đâu`,
  boxes: `
    trong hộp bí ẩn có gì
    mở hộp bí ẩn thế nào
    làm sao có hộp bí ẩn
    hộp của tôi ở đâu
    hộp bí ẩn hết hạn
    mở hộp trúng được gì
    xong thử thách rồi mà không thấy hộp
    hộp bí ẩn có miễn phí không
    hộp của tôi biến mất
    phần thưởng trong hộp`,
  appeal: `
    người bán không mở khóa coin
    tôi đã trả tiền nhưng người bán không trả lời
    người mua nói đã trả mà chưa có tiền
    bên kia không phản hồi
    khiếu nại thế nào
    tôi có tranh chấp với người bán
    người mua không trả tiền
    chờ mở khóa cả tiếng rồi
    khiếu nại mất bao lâu
    người bán đòi thêm tiền`,
  paidTooLate: `
    Tôi đã trả tiền nhưng đơn bị hủy
    đã chuyển tiền mà đơn hàng bị hủy
    đơn hết hạn sau khi tôi trả tiền
    tôi trả tiền trễ
    chuyển tiền rồi nhưng hết giờ
    đơn bị hủy thì tiền của tôi đâu
    tôi quên nhấn đã trả tiền
    đơn kết thúc trước khi tôi báo đã trả
    trả tiền xong tôi lỡ hủy đơn
    tiền đã gửi, đơn đã đóng, không có coin`,
  bestPrice: `
    mua với giá tốt nhất thế nào
    cách mua usdt rẻ nhất
    mua bằng thẻ tín dụng được không
    mua nhanh
    mua usdt bằng thẻ ngân hàng
    bán nhanh thế nào
    cách thanh toán nào rẻ nhất
    giá tốt nhất
    muốn mua thật nhanh
    bán được giá cao nhất`,
  sellToMember: `
    bán cho thành viên khác thế nào
    bán usdt lấy tiền
    bán coin trên c2c
    nhận tiền bán coin thế nào
    thêm tài khoản nhận tiền ở đâu
    đổi coin ra tiền mặt
    người mua đã trả tiền, giờ làm gì
    giờ có nên mở khóa coin không
    bán coin thế nào
    bán c2c`,
  buy: `
    mua bitcoin thế nào
    mua coin lần đầu thế nào
    tôi muốn mua coin
    chưa có coin thì mua ở đâu
    làm sao mua usdt
    mua tiền điện tử
    mua ở đâu
    làm sao có bitcoin
    mua ethereum bằng tiền việt
    sao chưa xác minh danh tính thì không mua được`,
  buyFromMember: `
    mua từ thành viên khác thế nào
    c2c là gì
    cách mua c2c
    trả tiền cho người bán thế nào
    mua coin từ cá nhân
    có bao lâu để thanh toán cho người bán
    trả tiền xong bấm vào đâu
    nên chọn quảng cáo nào
    trả tiền cho người lạ trên c2c có an toàn không
    thanh toán đơn c2c`,
  orders: `
    lệnh giới hạn là gì
    lệnh thị trường hay lệnh giới hạn
    lệnh thị trường khác lệnh giới hạn thế nào
    sao lệnh giới hạn chưa khớp
    lệnh của tôi vẫn đang mở
    mua ở một mức giá nhất định
    lệnh thị trường là gì
    tự đặt giá thế nào
    giá giới hạn
    lệnh vẫn đang chờ khớp`,
  futures: `
    giao dịch hợp đồng thế nào
    mở vị thế thế nào
    đòn bẩy là gì
    short thế nào
    long và short nghĩa là gì
    đặt cắt lỗ thế nào
    chốt lời là gì
    nên dùng đòn bẩy bao nhiêu
    hợp đồng vĩnh cửu là gì
    chuyển tiền sang tài khoản hợp đồng`,
  deposit: `
    nạp thế nào
    làm sao để nạp coin
    địa chỉ nạp của tôi ở đâu
    chuyển coin từ sàn khác về đây
    nhận bitcoin từ ví của tôi
    nạp tối thiểu bao nhiêu
    địa chỉ usdt của tôi
    nạp thêm tiền
    chuyển coin từ ví vào ứng dụng này
    địa chỉ nạp`,
  start: `
    tôi mới dùng
    ứng dụng này dùng thế nào
    bắt đầu thế nào
    nên bắt đầu từ đâu
    đây có phải tiền thật không
    sàn luyện tập là gì
    luyện tập không cần tiền thật được không
    những phút đầu tiên
    hướng dẫn cho người mới
    đăng nhập bằng thành viên nào được`,
  none: `
    mời bạn bè thế nào
    tôi muốn xóa tài khoản
    mã mời của tôi ở đâu
    đóng tài khoản
    bây giờ là mấy giờ
    bạn khỏe không
    có tuyển dụng không
    đóng thuế thế nào
    bitcoin có tăng không
    đổi ngôn ngữ thế nào`,
}
