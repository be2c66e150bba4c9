/*
 * Holds the questions and answers shown below activities, as plain data keyed by article number.
 * Each entry has a title and a list of paragraphs, and inAll takes each text in six languages by
 * position: English, simplified and traditional Chinese, Japanese, Korean, Vietnamese. Figures
 * such as the 30 days or the 100 USDT are part of the sentences and not read from the activities'
 * rules. When a rule changes, its text has to be changed here too, in all six languages.
 */
import { inAll } from '../frame/wording'
import type { Article } from './article'

/**
 * Adds to an article the number of its activity. In the entries below, the key begins with that
 * number: 1101 to 1103 belong to 11, 1301 to 1303 to 13 and 1501 to 1503 to 15. Nothing enforces
 * this, so a new entry needs both its key and its category set to match. JavaScript lists such
 * whole-number keys in ascending order, so going through the record gives the 1300s before the
 * 1500s, although they are written after them. Looking up a number without an entry gives
 * undefined, which the record's type doesn't show by itself.
 */
interface ActivityArticle extends Article {
  /** Of the activity below which it stands. */
  category: number
}

/** Questions that stand below an activity, by number. */
export const activityArticles: Record<number, ActivityArticle> = {
  1101: {
    category: 11,
    title: inAll(
      'How do I earn the newcomer rewards?',
      '如何获得新人奖励？',
      '如何獲得新人獎勵？',
      '新規会員報酬を受け取るには？',
      '신규 회원 보상은 어떻게 받나요?',
      'Làm sao để nhận thưởng người mới?',
    ),
    text: [
      inAll(
        'Within 30 days after you register: deposit coins worth 100 USDT, then trade for 100 USDT on the spot market, then for 500 USDT in futures.',
        '注册后 30 天内依次完成：充币满 100 USDT 等值、现货交易满 100 USDT、合约交易满 500 USDT。',
        '註冊後 30 天內依次完成：充幣滿 100 USDT 等值、現貨交易滿 100 USDT、合約交易滿 500 USDT。',
        '登録から30日以内に、100 USDT相当の入金、100 USDT分の現物取引、500 USDT分の先物取引を順に行ってください。',
        '가입 후 30일 안에 100 USDT 상당의 입금, 100 USDT의 현물 거래, 500 USDT의 선물 거래를 차례로 완료하세요.',
        'Trong 30 ngày sau khi đăng ký: nạp coin trị giá 100 USDT, sau đó giao dịch giao ngay 100 USDT, rồi giao dịch hợp đồng 500 USDT.',
      ),
      inAll(
        'Each reward is in your spot account as soon as its step is done.',
        '每完成一步，奖励立即发放至您的现货账户。',
        '每完成一步，獎勵立即發放至您的現貨帳戶。',
        '各ステップが完了すると、報酬はすぐに現物口座に入ります。',
        '단계를 완료하는 즉시 보상이 현물 계정에 지급됩니다.',
        'Thưởng được chuyển vào ví giao ngay của bạn ngay khi bạn hoàn thành từng bước.',
      ),
    ],
  },
  1102: {
    category: 11,
    title: inAll(
      'Why is a step not done yet?',
      '为什么任务还未完成？',
      '為什麼任務還未完成？',
      'ステップが完了しないのはなぜですか？',
      '왜 단계가 아직 완료되지 않았나요?',
      'Vì sao một bước vẫn chưa hoàn thành?',
    ),
    text: [
      inAll(
        'A deposit counts once it is confirmed on its chain. What you trade before it counts too, as soon as it is that step’s turn.',
        '充币在链上确认后才会计入。提前完成的交易也有效，轮到该步骤时自动计入。',
        '充幣在鏈上確認後才會計入。提前完成的交易也有效，輪到該步驟時自動計入。',
        '入金はチェーン上で承認されてから反映されます。先に行った取引も、そのステップの番になると反映されます。',
        '입금은 블록체인에서 컨펌된 후 반영됩니다. 먼저 한 거래도 해당 단계가 되면 자동으로 반영됩니다.',
        'Khoản nạp được tính khi đã xác nhận trên chuỗi. Giao dịch thực hiện trước đó cũng được tính khi đến lượt bước của nó.',
      ),
    ],
  },
  1103: {
    category: 11,
    title: inAll(
      'Where are my rewards?',
      '在哪里查看我的奖励？',
      '在哪裡查看我的獎勵？',
      '報酬はどこで確認できますか？',
      '받은 보상은 어디에서 볼 수 있나요?',
      'Xem phần thưởng ở đâu?',
    ),
    text: [
      inAll(
        'Coins are in your spot account. Coupons and everything else that you have received are behind the two icons at the top of this page.',
        '奖励的币在现货账户中。卡券和全部奖励记录可通过本页右上角的两个图标查看。',
        '獎勵的幣在現貨帳戶中。優惠券和全部獎勵紀錄可透過本頁右上角的兩個圖示查看。',
        'コインは現物口座にあります。クーポンと受け取った報酬の一覧は、このページ右上の2つのアイコンから確認できます。',
        '코인은 현물 계정에 있습니다. 쿠폰과 전체 보상 내역은 이 페이지 오른쪽 위의 두 아이콘에서 확인하세요.',
        'Coin nằm trong ví giao ngay. Phiếu ưu đãi và toàn bộ phần thưởng nằm ở hai biểu tượng góc trên bên phải trang này.',
      ),
    ],
  },
  1501: {
    category: 15,
    title: inAll(
      'When can I open my boxes?',
      '盲盒什么时候可以打开？',
      '盲盒什麼時候可以打開？',
      '福袋はいつ開けられますか？',
      '박스는 언제 열 수 있나요?',
      'Khi nào tôi mở được hộp bí ẩn?',
    ),
    text: [
      inAll(
        'The box of a trading task opens as soon as you have reached its target, that of a deposit task once the activity has ended.',
        '交易任务达标后即可开启盲盒；充币任务的盲盒在活动结束后开启。',
        '交易任務達標後即可開啟盲盒；充幣任務的盲盒在活動結束後開啟。',
        '取引ミッションの福袋は目標達成後すぐに、入金ミッションの福袋はキャンペーン終了後に開けられます。',
        '거래 미션의 박스는 목표를 달성하면 바로, 입금 미션의 박스는 이벤트가 끝난 뒤에 열 수 있습니다.',
        'Hộp của nhiệm vụ giao dịch mở được ngay khi đạt mục tiêu, hộp của nhiệm vụ nạp mở được sau khi chương trình kết thúc.',
      ),
    ],
  },
  1502: {
    category: 15,
    title: inAll(
      'What counts as a deposit?',
      '哪些资金计入充币任务？',
      '哪些資金計入充幣任務？',
      '入金として数えられるものは？',
      '어떤 금액이 입금으로 인정되나요?',
      'Khoản nào được tính là nạp?',
    ),
    text: [
      inAll(
        'USDT that you transfer from your spot to your futures account while the activity runs. If you take out more than you have gained before it ends, your deposits no longer count.',
        '活动期间从现货账户划转至合约账户的 USDT。若在活动结束前转出的金额超过盈利，充币任务将失效。',
        '活動期間從現貨帳戶劃轉至合約帳戶的 USDT。若在活動結束前轉出的金額超過盈利，充幣任務將失效。',
        'キャンペーン期間中に現物口座から先物口座へ振り替えたUSDTです。終了前に利益を超える額を引き出すと、入金ミッションは無効になります。',
        '이벤트 기간에 현물 계정에서 선물 계정으로 이체한 USDT입니다. 종료 전에 수익보다 많은 금액을 빼면 입금 미션은 무효가 됩니다.',
        'USDT chuyển từ ví giao ngay sang ví hợp đồng trong thời gian chương trình. Nếu rút ra nhiều hơn phần lãi trước khi kết thúc, các khoản nạp không còn được tính.',
      ),
    ],
  },
  1503: {
    category: 15,
    title: inAll(
      'What counts as turnover?',
      '合约交易额如何计算？',
      '合約交易額如何計算？',
      '取引高はどのように計算されますか？',
      '거래액은 어떻게 계산되나요?',
      'Giá trị giao dịch tính thế nào?',
    ),
    text: [
      inAll(
        'The whole value of the positions that you open and close, leverage included. Positions that trial funds have paid for don’t count.',
        '开仓与平仓的总价值均计入，包含杠杆。使用体验金开的仓位不计入。',
        '開倉與平倉的總價值均計入，包含槓桿。使用體驗金開的倉位不計入。',
        '新規と決済の取引額の合計です（レバレッジを含む）。体験資金によるポジションは対象外です。',
        '진입과 종료의 전체 금액이며 레버리지를 포함합니다. 체험금으로 연 포지션은 제외됩니다.',
        'Toàn bộ giá trị các vị thế bạn mở và đóng, gồm cả đòn bẩy. Vị thế mở bằng vốn trải nghiệm không được tính.',
      ),
    ],
  },
  1301: {
    category: 13,
    title: inAll(
      'What happens with shares that nobody opens?',
      '没有被领取的红包怎么办？',
      '沒有被領取的紅包怎麼辦？',
      '受け取られなかった分はどうなりますか？',
      '아무도 받지 않은 금액은 어떻게 되나요?',
      'Phần không ai nhận sẽ ra sao?',
    ),
    text: [
      inAll(
        'They go back to your spot account as soon as the red packet expires. Until then the coins are held for those who open it.',
        '红包到期后，未领取的金额会立即退回您的现货账户。在此之前，这部分币会被冻结，留给领取的人。',
        '紅包到期後，未領取的金額會立即退回您的現貨帳戶。在此之前，這部分幣會被凍結，留給領取的人。',
        '有効期限が切れると、すぐに現物口座へ返金されます。それまでは受け取る人のために確保されています。',
        '레드 패킷이 만료되면 즉시 현물 계정으로 반환됩니다. 그 전까지는 받을 사람을 위해 보류됩니다.',
        'Ngay khi lì xì hết hạn, số coin đó trở về ví giao ngay của bạn. Trước đó, coin được giữ lại cho người nhận.',
      ),
    ],
  },
  1302: {
    category: 13,
    title: inAll(
      'Can friends without an account open it?',
      '没有账号的朋友可以领取吗？',
      '沒有帳號的朋友可以領取嗎？',
      'アカウントがない友達も受け取れますか？',
      '계정이 없는 친구도 받을 수 있나요?',
      'Bạn bè chưa có tài khoản có nhận được không?',
    ),
    text: [
      inAll(
        'Yes. They open the red packet with its link, and their share waits on their phone until they have registered. They then count as invited by you.',
        '可以。朋友通过链接拆开红包后，金额会保留在其手机上，注册后即可到账，并视为由您邀请。',
        '可以。朋友透過連結拆開紅包後，金額會保留在其手機上，註冊後即可到帳，並視為由您邀請。',
        'はい。リンクから開けば、登録が終わるまでその端末で取り分が確保されます。登録後はあなたの招待として扱われます。',
        '네. 링크로 열면 가입할 때까지 해당 휴대폰에 금액이 보관되며, 가입 후에는 회원님이 초대한 친구로 처리됩니다.',
        'Có. Bạn bè mở lì xì bằng liên kết, phần của họ được giữ trên điện thoại đó cho đến khi đăng ký xong và họ được tính là do bạn mời.',
      ),
    ],
  },
  1303: {
    category: 13,
    title: inAll(
      'How much does everybody get?',
      '每个人能领到多少？',
      '每個人能領到多少？',
      '1人いくら受け取れますか？',
      '한 사람이 얼마를 받나요?',
      'Mỗi người nhận được bao nhiêu?',
    ),
    text: [
      inAll(
        'Of equal shares everybody gets the same. All others are drawn by chance when they are opened. Each person gets one share.',
        '普通红包每人金额相同；其他红包在拆开时随机分配。每人限领一份。',
        '普通紅包每人金額相同；其他紅包在拆開時隨機分配。每人限領一份。',
        '均等配分は全員同額、それ以外は開いたときにランダムで決まります。受け取りは1人1回です。',
        '동일 금액은 모두 같은 금액을 받고, 그 외에는 열 때 무작위로 정해집니다. 한 사람당 한 번만 받을 수 있습니다.',
        'Chia đều thì ai cũng nhận như nhau; các loại khác được chia ngẫu nhiên khi mở. Mỗi người nhận một phần.',
      ),
    ],
  },
}
