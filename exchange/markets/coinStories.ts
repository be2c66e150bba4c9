/*
 * Holds the texts that describe coins, each in six languages, as two plain tables. The first is
 * keyed by coin code and speaks of one particular coin; the second is keyed by zone and serves as
 * a pattern for coins the first one lacks. Zone texts therefore carry the placeholders {name} and
 * {code}, which detailText has filled in before it returns them. In the Korean patterns, a noun
 * follows the closing bracket, so that the grammatical particle fits whatever name is inserted.
 */
import type { Translated } from '../core/wording'

/**
 * Keys must equal the coin's code exactly, and a missing key reads as undefined, which sends
 * detailText on to the zone story. Adding a coin here thus replaces its zone text in all languages
 * at once, so a new entry needs each language that the zone stories offer. The inner keys are
 * names of language packs, which codeOf turns into the locale sent to the client. These texts pass
 * through interpolate as well, so braces in them are not plain characters. Figures such as the
 * limit of 21 million are part of the prose and don't follow changes in coinFacts.
 */
export const stories: Partial<Record<string, Translated>> = {
  BTC: {
    en: 'Bitcoin is the first cryptocurrency. It lets two people anywhere send each other money without a bank: a network of computers keeps one common ledger, and new blocks of payments are sealed by proof of work about every ten minutes. There will never be more than 21 million coins, which is why many hold it as a store of value.',
    zh_CN:
      '比特币是第一种加密货币。它让世界上任何两个人无需银行就能互相转账：由众多计算机组成的网络共同维护一本账本，大约每十分钟通过工作量证明确认一批新的交易。比特币总量不会超过 2100 万枚，因此许多人把它当作价值储存手段。',
    zh_TW:
      '比特幣是第一種加密貨幣。它讓世界上任何兩個人無需銀行就能互相轉帳：由眾多電腦組成的網路共同維護一本帳本，大約每十分鐘透過工作量證明確認一批新的交易。比特幣總量不會超過 2100 萬枚，因此許多人把它當作價值儲存工具。',
    jp: 'ビットコインは最初の暗号資産です。銀行を介さずに世界中の誰とでも送金でき、多数のコンピューターが一つの台帳を共同で管理します。取引はおよそ10分ごとにプルーフ・オブ・ワークで確定します。発行上限は2,100万枚で、価値の保存手段として保有する人も多くいます。',
    kor: '비트코인은 최초의 암호화폐입니다. 은행 없이도 전 세계 누구와든 송금할 수 있으며, 수많은 컴퓨터가 하나의 장부를 함께 관리합니다. 거래는 약 10분마다 작업 증명으로 확정됩니다. 발행량은 2,100만 개를 넘지 않아 많은 사람이 가치 저장 수단으로 보유합니다.',
    vn: 'Bitcoin là đồng tiền mã hóa đầu tiên. Hai người ở bất kỳ đâu có thể gửi tiền cho nhau mà không cần ngân hàng: một mạng lưới máy tính cùng giữ một sổ cái chung và cứ khoảng mười phút lại xác nhận các giao dịch mới bằng bằng chứng công việc. Tổng cung không bao giờ vượt quá 21 triệu đồng, nên nhiều người xem đây là nơi lưu trữ giá trị.',
  },
  ETH: {
    en: 'Ethereum is a public network that runs programs, the so-called smart contracts. Lending, exchanges, games and digital collectibles are built on it. Ether (ETH) pays for every step these programs take, and those who lock up ether help to secure the network and earn a reward.',
    zh_CN:
      '以太坊是一个可以运行程序（即智能合约）的公共网络，借贷、交易所、游戏和数字藏品都建立在它之上。程序的每一步运行都用以太币（ETH）支付费用；质押以太币的人共同维护网络安全，并获得奖励。',
    zh_TW:
      '以太坊是一個可以執行程式（即智能合約）的公共網路，借貸、交易所、遊戲和數位收藏品都建立在它之上。程式的每一步運行都以以太幣（ETH）支付費用；質押以太幣的人共同維護網路安全，並獲得獎勵。',
    jp: 'イーサリアムは、スマートコントラクトと呼ばれるプログラムが動く公開ネットワークです。貸付、取引所、ゲーム、デジタル収集品などがその上に作られています。プログラムの実行にはイーサ（ETH）で手数料を払い、イーサを預けてネットワークを支える人は報酬を受け取ります。',
    kor: '이더리움은 스마트 컨트랙트라는 프로그램을 실행하는 공개 네트워크입니다. 대출, 거래소, 게임, 디지털 수집품이 이 위에 만들어집니다. 프로그램이 실행될 때마다 이더(ETH)로 수수료를 내며, 이더를 예치해 네트워크를 지키는 사람은 보상을 받습니다.',
    vn: 'Ethereum là một mạng lưới công khai chạy các chương trình gọi là hợp đồng thông minh. Cho vay, sàn giao dịch, trò chơi và vật phẩm số được xây dựng trên đó. Mỗi bước chạy của chương trình được trả phí bằng ether (ETH); người khóa ether để bảo vệ mạng lưới sẽ nhận phần thưởng.',
  },
  XRP: {
    en: 'XRP is the coin of the XRP Ledger, a network made for payments. Transfers between currencies arrive within a few seconds and cost a fraction of a cent. All 100 billion coins were created at the start; a tiny part of them is destroyed with every transfer.',
    zh_CN:
      'XRP 是 XRP Ledger 的原生代币，这个网络专为支付而设计。不同货币之间的转账几秒内即可到账，费用不到一美分。1000 亿枚代币在启动时一次性发行完毕，每笔转账都会销毁极少的一部分。',
    zh_TW:
      'XRP 是 XRP Ledger 的原生代幣，這個網路專為支付而設計。不同貨幣之間的轉帳幾秒內即可到帳，費用不到一美分。1000 億枚代幣在啟動時一次發行完畢，每筆轉帳都會銷毀極少的一部分。',
    jp: 'XRPは、決済のために作られたネットワーク「XRP Ledger」の通貨です。異なる通貨間の送金も数秒で届き、手数料は1セントに満ちません。1,000億枚すべてが最初に発行され、送金のたびにごくわずかが消却されます。',
    kor: 'XRP는 결제를 위해 만들어진 네트워크인 XRP Ledger의 코인입니다. 서로 다른 통화 간 송금도 몇 초 만에 도착하고 수수료는 1센트에도 미치지 않습니다. 1,000억 개가 처음에 모두 발행되었으며 송금할 때마다 아주 적은 양이 소각됩니다.',
    vn: 'XRP là đồng tiền của XRP Ledger, một mạng lưới dành cho thanh toán. Chuyển tiền giữa các loại tiền tệ chỉ mất vài giây với phí chưa tới một xu. Toàn bộ 100 tỷ đồng được tạo ra ngay từ đầu và một phần rất nhỏ bị hủy sau mỗi lần chuyển.',
  },
  BNB: {
    en: 'BNB is the coin of BNB Chain. It pays the fees of a fast, inexpensive network for smart contracts, is staked by those who validate its blocks, and is regularly taken out of circulation until half of the first supply is left.',
    zh_CN:
      'BNB 是 BNB Chain 的原生代币，用于支付这条快速、低成本的智能合约网络的手续费，也由验证者质押以确认区块。BNB 会定期销毁，直到剩下初始总量的一半。',
    zh_TW:
      'BNB 是 BNB Chain 的原生代幣，用於支付這條快速、低成本的智能合約網路的手續費，也由驗證者質押以確認區塊。BNB 會定期銷毀，直到剩下初始總量的一半。',
    jp: 'BNBはBNB Chainの通貨です。高速で低コストなスマートコントラクト網の手数料に使われ、ブロックを検証する人が預け入れます。当初の発行量の半分になるまで、定期的に消却されます。',
    kor: 'BNB는 BNB Chain의 코인입니다. 빠르고 저렴한 스마트 컨트랙트 네트워크의 수수료로 쓰이며, 블록을 검증하는 사람들이 예치합니다. 최초 발행량의 절반이 남을 때까지 정기적으로 소각됩니다.',
    vn: 'BNB là đồng tiền của BNB Chain. Nó dùng để trả phí trên một mạng hợp đồng thông minh nhanh và rẻ, được những người xác thực khối đặt cọc, và được đốt định kỳ cho đến khi còn một nửa nguồn cung ban đầu.',
  },
  SOL: {
    en: 'Solana is a network for smart contracts that is built for speed: it stamps transactions with a shared clock and confirms thousands of them a second for a fraction of a cent each. SOL pays the fees and is staked to secure the network.',
    zh_CN:
      'Solana 是以速度见长的智能合约网络：它用共享时钟为交易打上时间戳，每秒可确认数千笔交易，每笔费用不到一美分。SOL 用于支付手续费，也可质押以维护网络安全。',
    zh_TW:
      'Solana 是以速度見長的智能合約網路：它用共享時鐘為交易打上時間戳，每秒可確認數千筆交易，每筆費用不到一美分。SOL 用於支付手續費，也可質押以維護網路安全。',
    jp: 'ソラナは速さを重視したスマートコントラクトのネットワークです。共通の時計で取引に時刻を刻み、1秒に数千件を1セント未満の手数料で確定します。SOLは手数料の支払いと、ネットワークを守るための預け入れに使われます。',
    kor: '솔라나는 속도에 중점을 둔 스마트 컨트랙트 네트워크입니다. 공유 시계로 거래에 시각을 기록해 초당 수천 건을 1센트 미만의 수수료로 확정합니다. SOL은 수수료를 내고 네트워크를 지키기 위해 예치하는 데 쓰입니다.',
    vn: 'Solana là mạng hợp đồng thông minh được thiết kế cho tốc độ: giao dịch được đánh dấu bằng một đồng hồ chung và hàng nghìn giao dịch được xác nhận mỗi giây với phí chưa tới một xu. SOL dùng để trả phí và đặt cọc để bảo vệ mạng.',
  },
  DOGE: {
    en: 'Dogecoin began in 2013 as a joke about a Shiba Inu dog and became one of the best-known coins. It is used for tips, donations and small payments; blocks come every minute, and five billion new coins are made each year.',
    zh_CN:
      '狗狗币诞生于 2013 年，最初只是围绕一只柴犬开的玩笑，后来却成了最知名的加密货币之一。它常用于打赏、捐赠和小额支付，每分钟出一个区块，每年新增 50 亿枚。',
    zh_TW:
      '狗狗幣誕生於 2013 年，最初只是圍繞一隻柴犬開的玩笑，後來卻成了最知名的加密貨幣之一。它常用於打賞、捐贈和小額支付，每分鐘產生一個區塊，每年新增 50 億枚。',
    jp: 'ドージコインは2013年に柴犬をめぐる冗談として始まり、最もよく知られる通貨の一つになりました。投げ銭や寄付、少額の支払いに使われます。ブロックは1分ごとに作られ、毎年50億枚が新たに発行されます。',
    kor: '도지코인은 2013년 시바견을 소재로 한 농담에서 시작해 가장 널리 알려진 코인 중 하나가 되었습니다. 팁, 기부, 소액 결제에 쓰입니다. 블록은 1분마다 생성되고 매년 50억 개가 새로 발행됩니다.',
    vn: 'Dogecoin ra đời năm 2013 như một trò đùa về chú chó Shiba Inu và trở thành một trong những đồng tiền được biết đến nhiều nhất. Nó được dùng để thưởng, quyên góp và thanh toán nhỏ; mỗi phút có một khối mới và mỗi năm có thêm năm tỷ đồng.',
  },
  ADA: {
    en: 'Cardano is a network for smart contracts whose parts are reviewed by researchers before they are built. Its coin ADA pays the fees; whoever holds it can stake it with a pool, earn rewards and vote on how the network goes on.',
    zh_CN:
      'Cardano 是一个智能合约网络，它的每个组成部分都先经过学术评审再开发。ADA 用于支付手续费；持有者可以把它质押到权益池中获得奖励，并对网络的发展投票。',
    zh_TW:
      'Cardano 是一個智能合約網路，它的每個組成部分都先經過學術審查再開發。ADA 用於支付手續費；持有者可以把它質押到權益池中獲得獎勵，並對網路的發展投票。',
    jp: 'カルダノは、研究者の査読を経てから開発されるスマートコントラクトのネットワークです。ADAは手数料に使われ、保有者はプールに預けて報酬を得たり、ネットワークの今後について投票したりできます。',
    kor: '카르다노는 연구자들의 검토를 거친 뒤 개발되는 스마트 컨트랙트 네트워크입니다. ADA는 수수료로 쓰이며, 보유자는 풀에 예치해 보상을 받고 네트워크의 방향에 투표할 수 있습니다.',
    vn: 'Cardano là mạng hợp đồng thông minh mà từng phần đều được các nhà nghiên cứu bình duyệt trước khi xây dựng. ADA dùng để trả phí; người nắm giữ có thể đặt cọc vào một pool, nhận thưởng và bỏ phiếu về hướng đi của mạng.',
  },
  LINK: {
    en: 'Smart contracts can’t see the outside world. Chainlink brings it to them: independent operators deliver prices, weather or results, and are paid in LINK. Whoever delivers wrong data loses what he has staked.',
    zh_CN:
      '智能合约本身看不到外部世界，Chainlink 为它们提供数据：由独立的节点运营者提供价格、天气或比赛结果，并以 LINK 获得报酬。提供错误数据的人会失去其质押的代币。',
    zh_TW:
      '智能合約本身看不到外部世界，Chainlink 為它們提供資料：由獨立的節點營運者提供價格、天氣或比賽結果，並以 LINK 獲得報酬。提供錯誤資料的人會失去其質押的代幣。',
    jp: 'スマートコントラクトは外の世界を見ることができません。Chainlinkは独立した運営者が価格や天気、試合結果などを届ける仕組みで、報酬はLINKで支払われます。誤ったデータを届けた人は預けた分を失います。',
    kor: '스마트 컨트랙트는 바깥세상을 볼 수 없습니다. 체인링크는 독립적인 운영자들이 가격, 날씨, 경기 결과를 전달하게 하고 LINK로 보수를 지급합니다. 잘못된 데이터를 전달하면 예치한 토큰을 잃습니다.',
    vn: 'Hợp đồng thông minh không thể nhìn thấy thế giới bên ngoài. Chainlink đưa dữ liệu đến cho chúng: các nhà vận hành độc lập cung cấp giá, thời tiết hay kết quả và được trả bằng LINK. Ai cung cấp dữ liệu sai sẽ mất phần đã đặt cọc.',
  },
  DOT: {
    en: 'Polkadot connects many specialised blockchains so that they can exchange messages and share one security. DOT is staked to protect them all, buys room for new chains and gives its holders a vote.',
    zh_CN:
      'Polkadot 把许多各有专长的区块链连接起来，让它们互通消息并共享同一套安全机制。DOT 通过质押保护所有链，用于为新链获取区块空间，并赋予持有者投票权。',
    zh_TW:
      'Polkadot 把許多各有專長的區塊鏈連接起來，讓它們互通訊息並共享同一套安全機制。DOT 透過質押保護所有鏈，用於為新鏈取得區塊空間，並賦予持有者投票權。',
    jp: 'ポルカドットは、用途の異なる多くのブロックチェーンをつなぎ、互いに通信しながら一つの安全性を共有できるようにします。DOTは全体を守るために預けられ、新しいチェーンの枠の購入や投票にも使われます。',
    kor: '폴카닷은 각기 특화된 여러 블록체인을 연결해 서로 메시지를 주고받고 하나의 보안을 공유하게 합니다. DOT는 전체를 지키기 위해 예치되고, 새로운 체인의 자리를 얻는 데 쓰이며, 보유자에게 투표권을 줍니다.',
    vn: 'Polkadot kết nối nhiều blockchain chuyên biệt để chúng trao đổi thông điệp và dùng chung một lớp bảo mật. DOT được đặt cọc để bảo vệ tất cả, dùng để mua chỗ cho chuỗi mới và cho người nắm giữ quyền bỏ phiếu.',
  },
}

/** For coins without a story of their own. */
export const zoneStories: Partial<Record<string, Translated>> = {
  'Layer 1': {
    en: '{name} ({code}) is the coin of a blockchain of its own. It pays the network’s fees and rewards those who keep it secure.',
    zh_CN: '{name}（{code}）是一条独立区块链的原生代币，用于支付网络手续费，并奖励维护网络安全的参与者。',
    zh_TW: '{name}（{code}）是一條獨立區塊鏈的原生代幣，用於支付網路手續費，並獎勵維護網路安全的參與者。',
    jp: '{name}（{code}）は独自のブロックチェーンの通貨です。ネットワークの手数料に使われ、安全を支える人への報酬にもなります。',
    kor: '{name}({code}) 코인은 자체 블록체인을 가지고 있습니다. 네트워크 수수료로 쓰이고, 네트워크를 안전하게 지키는 참여자에게 보상으로 지급됩니다.',
    vn: '{name} ({code}) là đồng tiền của một blockchain riêng. Nó dùng để trả phí mạng và thưởng cho những người giữ mạng an toàn.',
  },
  'Layer 2': {
    en: '{name} ({code}) belongs to a network that bundles transactions and settles them on a larger blockchain, which makes them faster and cheaper.',
    zh_CN: '{name}（{code}）属于一个二层网络：它把交易打包后在更大的区块链上结算，使交易更快、更便宜。',
    zh_TW: '{name}（{code}）屬於一個二層網路：它把交易打包後在更大的區塊鏈上結算，使交易更快、更便宜。',
    jp: '{name}（{code}）は、取引をまとめて大きなブロックチェーンで決済し、速く安くするネットワークのトークンです。',
    kor: '{name}({code}) 토큰은 거래를 묶어 더 큰 블록체인에서 정산함으로써 더 빠르고 저렴하게 만드는 네트워크에서 쓰입니다.',
    vn: '{name} ({code}) thuộc về một mạng gom các giao dịch lại rồi quyết toán trên blockchain lớn hơn, nhờ đó nhanh hơn và rẻ hơn.',
  },
  DeFi: {
    en: '{name} ({code}) is a token of decentralised finance: lending, trading or saving through smart contracts, without a bank in between. Holders usually vote on its rules.',
    zh_CN:
      '{name}（{code}）是去中心化金融代币：通过智能合约进行借贷、交易或储蓄，无需银行参与。持有者通常可以对规则投票。',
    zh_TW:
      '{name}（{code}）是去中心化金融代幣：透過智能合約進行借貸、交易或儲蓄，無需銀行參與。持有者通常可以對規則投票。',
    jp: '{name}（{code}）は分散型金融のトークンです。銀行を介さず、スマートコントラクトで貸付・取引・運用ができます。保有者は多くの場合、ルールについて投票できます。',
    kor: '{name}({code}) 토큰은 탈중앙화 금융에 쓰입니다. 은행 없이 스마트 컨트랙트로 대출, 거래, 예치를 할 수 있으며, 보유자는 대개 규칙에 투표할 수 있습니다.',
    vn: '{name} ({code}) là token của tài chính phi tập trung: vay, giao dịch hoặc tiết kiệm qua hợp đồng thông minh mà không cần ngân hàng. Người nắm giữ thường được bỏ phiếu về quy tắc.',
  },
  Meme: {
    en: '{name} ({code}) is a meme coin. It lives from its community and its jokes rather than from a use of its own, and its price can change violently.',
    zh_CN: '{name}（{code}）是一种迷因币，靠社区热度和趣味而非实际用途支撑，价格可能剧烈波动。',
    zh_TW: '{name}（{code}）是一種迷因幣，靠社群熱度和趣味而非實際用途支撐，價格可能劇烈波動。',
    jp: '{name}（{code}）はミームコインです。独自の用途よりもコミュニティと話題性に支えられており、価格が激しく動くことがあります。',
    kor: '{name}({code}) 코인은 이른바 밈 코인입니다. 고유한 쓰임새보다 커뮤니티와 화제성으로 유지되며 가격이 급격히 변할 수 있습니다.',
    vn: '{name} ({code}) là một meme coin. Nó sống nhờ cộng đồng và sự hài hước hơn là công dụng riêng, và giá có thể biến động rất mạnh.',
  },
  AI: {
    en: '{name} ({code}) belongs to a project that joins artificial intelligence and blockchains, for instance by paying for computing power, data or models.',
    zh_CN: '{name}（{code}）属于将人工智能与区块链结合的项目，例如用代币支付算力、数据或模型。',
    zh_TW: '{name}（{code}）屬於將人工智慧與區塊鏈結合的專案，例如用代幣支付算力、資料或模型。',
    jp: '{name}（{code}）は人工知能とブロックチェーンを結びつけるプロジェクトのトークンで、計算力やデータ、モデルの対価などに使われます。',
    kor: '{name}({code}) 토큰은 인공지능과 블록체인을 결합한 프로젝트에서 연산 능력이나 데이터, 모델의 대가로 쓰입니다.',
    vn: '{name} ({code}) thuộc một dự án kết hợp trí tuệ nhân tạo với blockchain, chẳng hạn để trả cho sức mạnh tính toán, dữ liệu hoặc mô hình.',
  },
  GameFi: {
    en: '{name} ({code}) is the token of a game or a virtual world. Players earn it, spend it on items and take part in decisions with it.',
    zh_CN: '{name}（{code}）是一款游戏或虚拟世界的代币。玩家可以赚取它、用它购买道具，并参与决策。',
    zh_TW: '{name}（{code}）是一款遊戲或虛擬世界的代幣。玩家可以賺取它、用它購買道具，並參與決策。',
    jp: '{name}（{code}）はゲームや仮想世界のトークンです。プレイヤーは遊んで獲得し、アイテムの購入や意思決定への参加に使えます。',
    kor: '{name}({code}) 토큰은 게임이나 가상 세계에서 쓰입니다. 플레이어는 토큰을 얻어 아이템을 사고 의사 결정에 참여할 수 있습니다.',
    vn: '{name} ({code}) là token của một trò chơi hoặc thế giới ảo. Người chơi kiếm được nó, dùng để mua vật phẩm và tham gia quyết định.',
  },
  Storage: {
    en: '{name} ({code}) pays for storage on many independent computers in place of one company’s data centre.',
    zh_CN:
      '{name}（{code}）用于支付分布式存储费用：数据保存在许多独立的计算机上，而不是某一家公司的数据中心。',
    zh_TW: '{name}（{code}）用於支付分散式儲存費用：資料保存在許多獨立的電腦上，而不是某一家公司的資料中心。',
    jp: '{name}（{code}）は、一社のデータセンターではなく多数の独立したコンピューターにデータを保存するための支払いに使われます。',
    kor: '{name}({code}) 토큰은 한 회사의 데이터 센터가 아닌 수많은 독립 컴퓨터에 데이터를 저장하는 비용으로 쓰입니다.',
    vn: '{name} ({code}) dùng để trả phí lưu trữ trên nhiều máy tính độc lập thay cho trung tâm dữ liệu của một công ty.',
  },
  RWA: {
    en: '{name} ({code}) belongs to a project that brings real-world assets, such as bonds, loans or funds, onto a blockchain.',
    zh_CN: '{name}（{code}）属于把债券、贷款、基金等现实世界资产带到区块链上的项目。',
    zh_TW: '{name}（{code}）屬於把債券、貸款、基金等現實世界資產帶到區塊鏈上的專案。',
    jp: '{name}（{code}）は、債券・融資・ファンドなど現実世界の資産をブロックチェーンに載せるプロジェクトのトークンです。',
    kor: '{name}({code}) 토큰은 채권, 대출, 펀드 같은 실물 자산을 블록체인으로 옮기는 프로젝트에서 쓰입니다.',
    vn: '{name} ({code}) thuộc một dự án đưa tài sản thực như trái phiếu, khoản vay hay quỹ lên blockchain.',
  },
  Privacy: {
    en: '{name} ({code}) protects the privacy of payments or data: what others can see is left to its users.',
    zh_CN: '{name}（{code}）保护支付或数据的隐私，由用户自己决定他人能看到什么。',
    zh_TW: '{name}（{code}）保護支付或資料的隱私，由使用者自己決定他人能看到什麼。',
    jp: '{name}（{code}）は支払いやデータのプライバシーを守ります。何を他人に見せるかは利用者が決めます。',
    kor: '{name}({code}) 코인은 결제나 데이터의 프라이버시를 보호하며, 무엇을 공개할지는 사용자가 정합니다.',
    vn: '{name} ({code}) bảo vệ quyền riêng tư của thanh toán hoặc dữ liệu: người dùng tự quyết định người khác thấy được gì.',
  },
  Stable: {
    en: '{name} ({code}) is a stablecoin: its issuer or its contracts hold reserves so that one coin stays worth about one US dollar.',
    zh_CN: '{name}（{code}）是一种稳定币：由发行方或合约持有储备，使每枚代币的价值保持在约一美元。',
    zh_TW: '{name}（{code}）是一種穩定幣：由發行方或合約持有儲備，使每枚代幣的價值保持在約一美元。',
    jp: '{name}（{code}）はステーブルコインです。発行者またはコントラクトが準備金を持ち、1枚がおよそ1米ドルの価値を保つようにしています。',
    kor: '{name}({code}) 코인은 1개의 가치가 약 1달러로 유지되는 스테이블코인입니다. 발행사나 컨트랙트가 그만큼의 준비금을 보유합니다.',
    vn: '{name} ({code}) là stablecoin: bên phát hành hoặc hợp đồng giữ dự trữ để mỗi đồng luôn có giá trị khoảng một đô la Mỹ.',
  },
}
