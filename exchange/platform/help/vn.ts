/*
 * Holds the Vietnamese wording of the help articles as plain data, with no logic of its own. Each
 * entry has a title and a `text` whose strings are paragraphs, while an inner array is a list, of
 * steps to follow in order or of choices. Words in braces are keys of other texts, which give the
 * names of buttons and screens, so a sentence has to read well once a label takes the place of its
 * key. The entries are grouped by subject through comments alone; the type checks the keys, not
 * their order.
 */
import type { Written } from './article'
import type { ArticleName } from './en'

/**
 * Typed as a record over `ArticleName`, so the compiler demands an entry for each article name
 * that `./en` knows and rejects a key it doesn't know. Translate the words around a brace, but
 * keep what is inside it, dots included, as in `{c2c.my}`. The article key `service` has nothing
 * to do with placeholders such as `{service.p2p}`. Periods, fees and limits are typed into the
 * sentences, so a changed rule has to be changed here by hand. The leverage example in `futures`
 * is simple multiplication: 10x times a move of 1% costs 10% of the margin.
 */
export const vn: Record<ArticleName, Written> = {
  // Cho người mới
  start: {
    title: 'Những phút đầu tiên',
    text: [
      'Hãy đăng nhập bằng một trong các thành viên được in ra khi sàn khởi động: Anna có đủ loại tài sản, còn Ben vừa mới đăng ký. Bạn cũng có thể tự đăng ký.',
      'Sau đó hãy mua một ít coin ở mục {spot} hoặc mở một vị thế nhỏ ở mục {contract}. Đừng lo, không có tiền thật nào được chuyển.',
    ],
  },
  deposit: {
    title: 'Nạp coin như thế nào?',
    text: [
      [
        'Ở mục {zichan}, nhấn {chongbi}, chọn {depositOnChain} rồi chọn coin.',
        'Chọn đúng mạng mà ví hoặc sàn kia dùng để gửi.',
        'Sao chép địa chỉ, cùng với MEMO nếu có, rồi gửi coin đến đó.',
      ],
      'Coin vào ví giao ngay khi mạng đã xác nhận đủ số lần. Số lần xác nhận và mức nạp tối thiểu được ghi bên dưới địa chỉ.',
      'Coin gửi qua mạng khác hoặc thiếu MEMO sẽ bị mất.',
      'Không ai gửi được coin thật vào sàn luyện tập này. Bạn có thể tạo khoản nạp tại địa chỉ điều khiển sự cố mà sàn in ra khi khởi động.',
    ],
  },
  buy: {
    title: 'Mua coin lần đầu như thế nào?',
    text: [
      'Ở mục {zichan}, nhấn {chongbi}. Nếu chưa có coin, bạn có hai cách:',
      [
        '{buyCryptoCoin}: nhập số lượng muốn mua, ứng dụng sẽ tìm giá tốt nhất.',
        '{buyC2CCoin}: tự chọn quảng cáo của thành viên khác và trả tiền trực tiếp cho họ.',
      ],
      'Cả hai cách đều dành cho thành viên đã xác minh số điện thoại và danh tính.',
    ],
  },
  withdraw: {
    title: 'Rút coin như thế nào?',
    text: [
      [
        'Ở mục {zichan}, nhấn {woyaotibi}, chọn coin rồi chọn {lianshangWithdraw}.',
        'Chọn mạng mà bên nhận sử dụng. Nhập địa chỉ, và cả MEMO nếu bên nhận có hiển thị.',
        'Nhập số lượng, kiểm tra lại mọi thông tin và xác nhận bằng mã.',
      ],
      'Bạn cần có mật khẩu đăng nhập và ít nhất hai trong số: điện thoại, email, ứng dụng xác thực.',
      'Mọi lệnh rút đều được xem xét trước. Trong lúc đó bạn có thể hủy. Khi đã gửi đi thì không ai thu hồi được.',
      'Gửi cho thành viên khác? Hãy chọn {internalTransfer.transfer}: coin đến nơi sau vài giây.',
    ],
  },
  secure: {
    title: 'Bảo vệ tài khoản như thế nào?',
    text: [
      'Nhấn biểu tượng người ở đầu mục {shouye}, nhấn tên của bạn rồi vào {service.accountSafe}.',
      [
        'Dùng một mật khẩu mà bạn không dùng ở nơi nào khác.',
        'Liên kết số điện thoại và email. Mã xác minh sẽ được gửi đến đó.',
        'Bật {gugeyanzheng} và ghi lại khóa được hiển thị. Khóa này giúp khôi phục mã nếu bạn mất điện thoại.',
      ],
      'Nhân viên của chúng tôi không bao giờ hỏi mật khẩu hay mã của bạn. Ai hỏi đều là kẻ lừa đảo.',
    ],
  },

  // Câu hỏi thường gặp
  code: {
    title: 'Mã xác minh của tôi ở đâu?',
    text: [
      'Sàn này không gửi tin nhắn. Mọi mã đều được ghi vào nhật ký trên máy tính đang chạy sàn.',
      'Mã có hiệu lực trong 10 phút. Bạn có thể yêu cầu mã mới sau 60 giây, hoặc sau 120 giây khi xác nhận lệnh rút hay thay đổi cài đặt bảo mật. Thời gian còn lại hiện trên nút.',
    ],
  },
  lostAuthenticator: {
    title: 'Tôi bị mất ứng dụng xác thực',
    text: [
      [
        'Đăng nhập bằng mật khẩu. Khi được hỏi mã của ứng dụng xác thực, hãy nhấn {changeVerifiedMobile} hoặc {changeVerifiedEmail}: mã chúng tôi gửi đến đó sẽ giúp bạn đăng nhập.',
        'Sau đó tắt ứng dụng xác thực trong {service.accountSafe}, {gugeyanzheng}. Khi được hỏi mã, hãy nhấn {verifyP.cantGoogle}',
      ],
      'Bạn cũng quên mật khẩu? Nhấn {forgotpassword} ở màn hình đăng nhập để đặt mật khẩu mới.',
      'Bạn có ghi lại khóa được hiển thị khi thiết lập không? Nhập khóa đó vào bất kỳ ứng dụng xác thực nào để có lại mã của bạn.',
      'Trong 24 giờ sau khi tắt, bạn không thể chuyển tài sản đi.',
    ],
  },
  locked: {
    title: 'Vì sao không thể chuyển tài sản đi?',
    text: [
      'Bạn vừa đổi hoặc đặt lại mật khẩu, thêm hoặc đổi số điện thoại hay email, hoặc bật hay tắt ứng dụng xác thực. Trong 24 giờ sau đó, bạn không thể rút, gửi hay bán coin cho người khác.',
      'Nếu có ai khác xâm nhập tài khoản, khoảng thời gian này giúp bạn kịp phát hiện. Bạn vẫn giao dịch được trên cả hai thị trường.',
    ],
  },
  missing: {
    title: 'Khoản nạp của tôi ở đâu?',
    text: [
      'Mục {zichan} hiển thị khoản nạp gần nhất. Nhấn vào đó để xem mạng đã xác nhận bao nhiêu lần.',
      'Không thấy gì? Nghĩa là mạng chưa ghi nhận giao dịch. Hãy hỏi bên gửi mã giao dịch, và so sánh mạng cùng địa chỉ với những gì bạn đã chọn ở đây.',
      'Khoản nạp thấp hơn mức tối thiểu sẽ không được ghi có.',
    ],
  },
  packets: {
    title: 'Lì xì hoạt động như thế nào?',
    text: [
      'Một lì xì chứa coin cho nhiều người. Trong {service.redPackage}, bạn chọn số phần, tổng số coin và số ngày có hiệu lực (tối đa 7 ngày), rồi chia sẻ bằng hình ảnh hoặc liên kết.',
      'Mỗi người nhận một phần. Phần không ai nhận khi hết hạn sẽ trở về ví giao ngay của bạn.',
    ],
  },
  boxes: {
    title: 'Trong hộp bí ẩn có gì?',
    text: [
      'Coin hoặc phiếu ưu đãi. Bạn nhận hộp khi đạt các mốc của thử thách giao ngay hằng ngày và khi có bạn bè đăng ký qua lời mời của bạn.',
      'Hộp nằm trong {service.blind}. Hãy mở trong vòng 7 ngày.',
    ],
  },

  // Hướng dẫn giao dịch
  orders: {
    title: 'Lệnh thị trường hay lệnh giới hạn?',
    text: [
      'Lệnh thị trường được khớp ngay với giá tốt nhất hiện có. Lệnh giới hạn chỉ khớp ở mức giá của bạn hoặc tốt hơn, và sẽ chờ đến lúc đó.',
    ],
  },
  fees: {
    title: 'Phí giao dịch là bao nhiêu?',
    text: [
      'Giao ngay: 0,1% số bạn nhận được. Hợp đồng: 0,05% giá trị vị thế, một lần khi mở và một lần khi đóng.',
      'Phiếu ưu đãi có thể trả các khoản phí này thay bạn.',
    ],
  },
  futures: {
    title: 'Mở vị thế hợp đồng đầu tiên như thế nào?',
    text: [
      [
        'Ở mục {zichan}, nhấn {huazhuan} và chuyển một ít USDT từ ví giao ngay sang ví hợp đồng.',
        'Ở mục {contract}, chọn {fixed} và đòn bẩy thấp.',
        'Mua nếu bạn cho rằng giá sẽ tăng, bán nếu cho rằng giá sẽ giảm.',
        'Đặt chốt lời và cắt lỗ để vị thế tự đóng.',
      ],
      'Đòn bẩy nhân cả lãi lẫn lỗ: với 10x, giá đi ngược 1% làm bạn mất 10% ký quỹ.',
    ],
  },
  liquidation: {
    title: 'Giá thanh lý là gì?',
    text: [
      'Tại mức giá này, ký quỹ của vị thế đã hết và sàn sẽ đóng vị thế. Đòn bẩy càng cao, giá này càng gần giá mở vị thế.',
      'Thêm ký quỹ sẽ đẩy giá này ra xa. Lệnh cắt lỗ đóng vị thế sớm hơn, với mức lỗ do bạn tự chọn.',
    ],
  },
  funding: {
    title: 'Phí funding là gì?',
    text: [
      'Cứ 8 giờ, bên Long và bên Short trả phí cho nhau để giá hợp đồng bám sát giá coin. Khi tỷ lệ dương, Long trả cho Short; khi âm, Short trả cho Long.',
      'Phí chỉ áp dụng cho vị thế đang mở vào thời điểm đó.',
    ],
  },

  // Thông tin về coin
  networks: {
    title: 'Vì sao một coin có nhiều mạng?',
    text: [
      'Một số coin có trên nhiều blockchain, mỗi mạng có địa chỉ và phí riêng. Bên gửi và bên nhận phải chọn cùng một mạng, nếu không coin có thể bị mất.',
    ],
  },
  memo: {
    title: 'MEMO là gì?',
    text: [
      'Trên một số mạng, mọi thành viên của một sàn dùng chung một địa chỉ. MEMO, còn gọi là tag, cho biết coin là của ai. Hãy nhập đúng như bên nhận hiển thị, nếu không coin có thể bị mất.',
    ],
  },

  // Giao dịch với người khác
  buyFromMember: {
    title: 'Mua từ thành viên khác như thế nào?',
    text: [
      [
        'Mở {service.p2p}, chọn một quảng cáo và nhập số lượng muốn mua.',
        'Trả tiền cho người bán bên ngoài ứng dụng, từ tài khoản đứng tên bạn, rồi nhấn {c2c.sellFinish}.',
        'Người bán kiểm tra tài khoản và mở khóa coin. Cho đến lúc đó, sàn giữ coin cho bạn.',
      ],
      'Đơn hàng hiển thị thời hạn trả tiền; quá hạn đơn sẽ bị hủy. Đừng bao giờ tự hủy sau khi đã trả tiền: coin sẽ trở về người bán.',
    ],
  },
  sellToMember: {
    title: 'Bán cho thành viên khác như thế nào?',
    text: [
      [
        'Mở {service.p2p}. Trong {c2c.my}, ở {c2c.accounts}, hãy thêm tài khoản để nhận tiền.',
        'Chọn một quảng cáo và nhập số lượng muốn bán. Sàn sẽ giữ số coin này.',
        'Khi người mua đã trả, hãy xem tài khoản của bạn. Đã nhận đủ tiền? Khi đó mới nhấn {c2c.reciveAndPay}.',
      ],
      'Chỉ tin vào tài khoản của bạn, đừng tin hình ảnh hay tin nhắn. Coin đã mở khóa không lấy lại được.',
    ],
  },
  appeal: {
    title: 'Phải làm gì khi bên kia không phản hồi?',
    text: [
      'Trước hết hãy nhắn trong khung trò chuyện của đơn hàng: phần lớn vấn đề được giải quyết ở đó.',
      'Nếu vẫn không được, nhấn {c2c.appealForm.makeAppeal} và gửi bằng chứng, chẳng hạn biên lai. Đơn hàng tạm dừng và coin được giữ nguyên cho đến khi bộ phận hỗ trợ quyết định.',
    ],
  },
  paidTooLate: {
    title: 'Tôi đã trả tiền nhưng đơn bị hủy',
    text: [
      'Đừng trả lần nữa và hãy giữ biên lai. Đơn đã kết thúc trước khi bạn báo đã trả tiền, nên coin trở về người bán, còn tiền của bạn đang ở chỗ người bán.',
      [
        'Mở đơn trong {service.p2p} và sao chép mã đơn.',
        'Trong các lối tắt ở tab {shouye}, nhấn {service.ticket}, rồi {tickets.submit}. Ghi mã đơn và đính kèm ảnh biên lai.',
      ],
      'Bộ phận hỗ trợ sẽ giải quyết với người bán. Lần sau, hãy nhấn {c2c.sellFinish} ngay khi chuyển tiền xong: từ lúc đó coin được giữ cho bạn.',
    ],
  },
  bestPrice: {
    title: 'Mua bán với giá tốt nhất như thế nào?',
    text: [
      [
        'Mở {service.otc}, chọn mua hoặc bán rồi nhập số lượng.',
        'Chọn cách trả hoặc nhận tiền. Cách có giá tốt nhất được đánh dấu.',
        'Kiểm tra và đặt đơn. Đơn hàng cho biết việc cần làm tiếp theo và thời gian còn lại.',
      ],
      'Với thẻ ngân hàng, bạn thường giao dịch với đối tác của sàn, phí 0,2%. Với mọi cách khác, bạn giao dịch với thành viên khác và không mất phí.',
    ],
  },

  // Điều khoản
  tradeTerms: {
    title: 'Điều khoản giao dịch giữa các thành viên',
    text: [
      'Bạn giao dịch với thành viên khác, không phải với sàn. Sàn giữ coin của người bán cho đến khi họ mở khóa, đơn hàng kết thúc hoặc bộ phận hỗ trợ quyết định.',
      'Hãy trả và nhận tiền bằng tài khoản đứng tên bạn. Tiền từ tài khoản của người khác có thể bị trả lại.',
      'Chỉ báo đã trả tiền sau khi thật sự trả, và mở khóa coin ngay khi nhận được tiền. Khi có khiếu nại, bên không giữ lời sẽ thua.',
      'Đây là sàn giao dịch luyện tập: các thành viên khác và tiền của họ đều là giả định. Đừng bao giờ chuyển tiền thật cho họ.',
    ],
  },
  service: {
    title: 'Điều khoản dịch vụ',
    text: [
      'Đây là sàn giao dịch luyện tập. Giá, số dư và giao dịch đều là giả định, không có tiền thật nào được chuyển.',
      'Bạn có thể mở tài khoản cho chính mình. Hãy giữ kín mật khẩu và mã xác minh: ai có chúng đều có thể thao tác thay bạn.',
      'Khi sàn dừng hoạt động, mọi dữ liệu đều bị xóa, kể cả tài khoản của bạn.',
    ],
  },
  privacy: {
    title: 'Chính sách quyền riêng tư',
    text: [
      'Những gì bạn nhập chỉ nằm trong bộ nhớ của máy tính đang chạy sàn luyện tập này và không được chuyển cho bất kỳ ai.',
      'Mã xác minh không được gửi qua SMS hay email mà được ghi vào nhật ký của sàn.',
    ],
  },
}
