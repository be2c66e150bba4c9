/*
 * Supplies a handful of help articles as a constant table, each written out in six languages. A
 * reader looks up an article by its number, takes `title` and `text`, and picks one language from
 * each entry. Nothing is computed or changed here, so whoever uses the table shares the same
 * objects and should treat them as read only. A number that isn't in the table yields `undefined`
 * at run time, although the record type promises an article for any number.
 */
import type { Translated } from '../frame/wording'

/**
 * The category is stored on its own and isn't derived from the number, yet the two agree in the
 * table below: the middle digit is the category, so 101 has 0, 111 has 1, 121 and 122 have 2, and
 * 131 has 3. A new article should keep both in step. Code that asks whether an article has a
 * category must compare with `undefined`, because 0 is a real category and would fail a plain
 * truth test.
 */
export interface Article {
  /** Of the help centre, which shows no others. */
  category?: number
  /**
   * Each title and paragraph below comes in `en`, `zh_CN`, `zh_TW`, `jp`, `kor` and `vn`.
   * Translation goes paragraph by paragraph: one element of `text` holds the same paragraph in all
   * six, so a paragraph can't be added or split for a single language. Tab names are written out
   * in the sentences here, without placeholders, and have to be changed by hand when a tab is
   * renamed.
   */
  title: Translated
  /** One paragraph each. */
  text: Translated[]
}

/** What the help centre has to say, by number. */
export const helpArticles: Record<number, Article> = {
  101: {
    category: 0,
    title: {
      en: 'Your first minutes here',
      zh_CN: '快速上手',
      zh_TW: '快速上手',
      jp: 'はじめの一歩',
      kor: '처음 오셨나요?',
      vn: 'Những phút đầu tiên',
    },
    text: [
      {
        en: 'Log in as one of the members whose names this exchange prints when it starts. Anna owns some of everything, and Ben has only just registered.',
        zh_CN: '启动时，模拟交易所会列出可用的账号，您可任选一个登录：Anna 拥有各类资产，Ben 则刚刚注册。',
        zh_TW: '啟動時，模擬交易所會列出可用的帳號，您可任選一個登入：Anna 擁有各類資產，Ben 則剛剛註冊。',
        jp: '起動時に表示される会員のいずれかでログインしてください。Annaはさまざまな資産を持ち、Benは登録したばかりです。',
        kor: '거래소가 시작될 때 표시되는 회원 중 한 명으로 로그인하세요. Anna는 여러 자산을 보유하고 있고, Ben은 막 가입했습니다.',
        vn: 'Hãy đăng nhập bằng một trong các thành viên được in ra khi sàn khởi động. Anna có đủ loại tài sản, còn Ben vừa mới đăng ký.',
      },
      {
        en: 'Then buy a little of a coin on the spot tab, or open a small position on the futures tab. Nothing can go wrong: no real money is moved.',
        zh_CN: '然后在现货页买入少量币种，或在合约页开一个小仓位。不必担心，这里不涉及任何真实资金。',
        zh_TW: '接著在現貨頁買入少量幣種，或在合約頁開一個小倉位。不必擔心，這裡不涉及任何真實資金。',
        jp: '現物タブで少額を購入するか、先物タブで小さなポジションを持ってみましょう。実際のお金は動かないので安心です。',
        kor: '그런 다음 현물 탭에서 코인을 조금 사거나 선물 탭에서 작은 포지션을 열어 보세요. 실제 돈은 움직이지 않습니다.',
        vn: 'Sau đó hãy mua một ít coin ở mục Giao ngay hoặc mở một vị thế nhỏ ở mục Hợp đồng. Đừng lo, không có tiền thật nào được chuyển.',
      },
    ],
  },
  111: {
    category: 1,
    title: {
      en: 'Where is my verification code?',
      zh_CN: '验证码在哪里查看？',
      zh_TW: '驗證碼在哪裡查看？',
      jp: '認証コードはどこで確認できますか？',
      kor: '인증 코드는 어디에서 확인하나요?',
      vn: 'Mã xác minh của tôi ở đâu?',
    },
    text: [
      {
        en: 'This exchange sends no messages. It writes every code into its log, on the computer where it runs.',
        zh_CN: '模拟交易所不会发送短信或邮件，所有验证码都写在运行它的电脑日志中。',
        zh_TW: '模擬交易所不會發送簡訊或郵件，所有驗證碼都寫在運行它的電腦日誌中。',
        jp: 'この取引所はメッセージを送信しません。コードはすべて、取引所が動いているコンピューターのログに記録されます。',
        kor: '이 거래소는 메시지를 보내지 않습니다. 모든 코드는 거래소가 실행 중인 컴퓨터의 로그에 기록됩니다.',
        vn: 'Sàn này không gửi tin nhắn. Mọi mã đều được ghi vào nhật ký trên máy tính đang chạy sàn.',
      },
      {
        en: 'A code is good for ten minutes. You can ask for a new one after 30 seconds.',
        zh_CN: '验证码 10 分钟内有效，30 秒后可重新获取。',
        zh_TW: '驗證碼 10 分鐘內有效，30 秒後可重新獲取。',
        jp: 'コードの有効期限は10分です。30秒後に再送信できます。',
        kor: '코드는 10분 동안 유효하며, 30초 후에 다시 요청할 수 있습니다.',
        vn: 'Mã có hiệu lực trong 10 phút. Bạn có thể yêu cầu mã mới sau 30 giây.',
      },
    ],
  },
  121: {
    category: 2,
    title: {
      en: 'Market order or limit order?',
      zh_CN: '市价单还是限价单？',
      zh_TW: '市價單還是限價單？',
      jp: '成行注文と指値注文の違い',
      kor: '시장가 주문과 지정가 주문의 차이',
      vn: 'Lệnh thị trường hay lệnh giới hạn?',
    },
    text: [
      {
        en: 'A market order is filled at once, at the best prices that others offer. A limit order is filled only at your price or a better one, and waits until then.',
        zh_CN:
          '市价单会立即以当前最优价格成交。限价单只会以您设定的价格或更优的价格成交，在此之前会一直挂单等待。',
        zh_TW:
          '市價單會立即以當前最優價格成交。限價單只會以您設定的價格或更優的價格成交，在此之前會一直掛單等待。',
        jp: '成行注文は、その時点の最良の価格ですぐに約定します。指値注文は、指定した価格かそれより有利な価格でのみ約定し、それまで待機します。',
        kor: '시장가 주문은 현재 가장 좋은 가격으로 즉시 체결됩니다. 지정가 주문은 지정한 가격이나 더 유리한 가격에서만 체결되며, 그때까지 대기합니다.',
        vn: 'Lệnh thị trường được khớp ngay với giá tốt nhất hiện có. Lệnh giới hạn chỉ khớp ở mức giá của bạn hoặc tốt hơn, và sẽ chờ đến lúc đó.',
      },
    ],
  },
  122: {
    category: 2,
    title: {
      en: 'What is a liquidation price?',
      zh_CN: '什么是强平价？',
      zh_TW: '什麼是強平價？',
      jp: 'ロスカット価格とは？',
      kor: '청산가란 무엇인가요?',
      vn: 'Giá thanh lý là gì?',
    },
    text: [
      {
        en: 'At this price the margin of a position is used up, and the exchange closes it. The higher the leverage, the closer it lies to the price at which you opened.',
        zh_CN: '当价格到达强平价时，仓位的保证金已耗尽，系统会将其强制平仓。杠杆越高，强平价离开仓价越近。',
        zh_TW: '當價格到達強平價時，倉位的保證金已耗盡，系統會將其強制平倉。槓桿越高，強平價離開倉價越近。',
        jp: 'この価格に達すると証拠金が尽き、ポジションは強制的に決済されます。レバレッジが高いほど、建値に近くなります。',
        kor: '이 가격에 도달하면 증거금이 모두 소진되어 포지션이 강제로 청산됩니다. 레버리지가 높을수록 진입 가격에 가까워집니다.',
        vn: 'Tại mức giá này, ký quỹ của vị thế đã hết và sàn sẽ đóng vị thế. Đòn bẩy càng cao, giá này càng gần giá mở vị thế.',
      },
      {
        en: 'More margin moves it away. A stop loss closes the position earlier, at a loss that you choose yourself.',
        zh_CN: '追加保证金可使强平价远离。设置止损则能提前平仓，把亏损控制在您选定的范围内。',
        zh_TW: '追加保證金可使強平價遠離。設定止損則能提前平倉，把虧損控制在您選定的範圍內。',
        jp: '証拠金を追加すると遠ざかります。損切り注文を設定すれば、自分で決めた損失の範囲で先に決済できます。',
        kor: '증거금을 추가하면 청산가가 멀어집니다. 손절을 설정하면 스스로 정한 손실 범위에서 먼저 포지션을 닫을 수 있습니다.',
        vn: 'Thêm ký quỹ sẽ đẩy giá này ra xa. Lệnh cắt lỗ đóng vị thế sớm hơn, với mức lỗ do bạn tự chọn.',
      },
    ],
  },
  131: {
    category: 3,
    title: {
      en: 'Why does a coin have several networks?',
      zh_CN: '为什么一种币有多个网络？',
      zh_TW: '為什麼一種幣有多個網路？',
      jp: '1つの通貨に複数のネットワークがあるのはなぜ？',
      kor: '한 코인에 여러 네트워크가 있는 이유는?',
      vn: 'Vì sao một coin có nhiều mạng?',
    },
    text: [
      {
        en: 'Some coins live on several blockchains, each with its own addresses and fees. Sender and receiver have to choose the same one, or the coins may be lost.',
        zh_CN:
          '有些币种存在于多条区块链上，各有不同的地址和手续费。转出方与接收方必须选择相同的网络，否则资产可能丢失。',
        zh_TW:
          '有些幣種存在於多條區塊鏈上，各有不同的地址和手續費。轉出方與接收方必須選擇相同的網路，否則資產可能遺失。',
        jp: '複数のブロックチェーンに存在する通貨があり、アドレスや手数料はそれぞれ異なります。送る側と受け取る側で同じネットワークを選ばないと、資産が失われることがあります。',
        kor: '일부 코인은 여러 블록체인에 존재하며 주소와 수수료가 각각 다릅니다. 보내는 쪽과 받는 쪽이 같은 네트워크를 선택하지 않으면 자산을 잃을 수 있습니다.',
        vn: 'Một số coin tồn tại trên nhiều blockchain, mỗi mạng có địa chỉ và phí riêng. Bên gửi và bên nhận phải chọn cùng một mạng, nếu không coin có thể bị mất.',
      },
    ],
  },
}
