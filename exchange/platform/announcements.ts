/*
 * Keeps the exchange's announcements in all its languages and answers two requests about them: a
 * list in pages, and a search by keyword. Both turn an announcement into the same kind of record
 * through one helper, which picks the language, builds the HTML and works out date and address.
 * Dates are counted back from the moment of registration, and addresses from the place in the
 * list, so the order of the list matters beyond its looks. The list and the HTML builder are
 * exported for use elsewhere.
 */
import { articles } from '@common/backend/articles'
import { day } from '../core/clock'
import type { ExchangeContext } from '../core/context'
import { toCountedPage } from '../core/pages'
import { translations, inLanguage } from '../core/wording'
import type { Translated } from '../core/wording'

/**
 * Holds an age and no date, so that the announcements look recent whenever the exchange is
 * started.
 */
export interface Announcement {
  /**
   * Fractions count: 0.1 is 2 hours and 24 minutes before the start. Nothing here sorts by age, so
   * it has to grow from one entry to the next.
   */
  ageInDays: number
  title: Translated
  /**
   * Each becomes a paragraph of its own in the HTML. The wording goes in unchanged, so an "&" or
   * "<" in it has to be written as HTML wants it.
   */
  paragraphs: readonly Translated[]
}

/**
 * Joins the paragraphs without anything between them, as the tags already part them. An
 * announcement without paragraphs gives an empty string.
 */
export const announcementHtml = ({ paragraphs }: Announcement, language: string): string =>
  paragraphs.map((paragraph) => `<p>${inLanguage(paragraph, language)}</p>`).join('')

/** The newest first. Their pages are addressed by index. */
export const announcements: readonly Announcement[] = [
  {
    ageInDays: 0.1,
    title: translations(
      'Try it without risk: what you can do here',
      '零风险体验：在这里您可以做什么',
      '零風險體驗：在這裡您可以做什麼',
      'リスクなしでお試し：ここでできること',
      '위험 없이 체험하기: 이곳에서 할 수 있는 것',
      'Trải nghiệm không rủi ro: bạn có thể làm gì tại đây',
    ),
    paragraphs: [
      translations(
        'Trade spot and perpetual contracts, buy coins from other members and sell to them, and let your savings earn interest.',
        '您可以交易现货和永续合约，与其他用户买卖数字货币，并通过理财赚取收益。',
        '您可以交易現貨和永續合約，與其他用戶買賣加密貨幣，並透過理財賺取收益。',
        '現物と無期限先物の取引、会員同士のコインの売買、資産の運用をお試しいただけます。',
        '현물과 무기한 선물을 거래하고, 다른 회원과 코인을 사고팔고, 예치로 이자를 받아 보세요.',
        'Giao dịch giao ngay và hợp đồng vĩnh cửu, mua bán coin với thành viên khác và gửi tiết kiệm để nhận lãi.',
      ),
      translations(
        'All prices are made up, and no real money moves.',
        '所有行情均为虚构，不涉及任何真实资金。',
        '所有行情均為虛構，不涉及任何真實資金。',
        '価格はすべて架空のもので、実際のお金は動きません。',
        '모든 시세는 가상이며 실제 돈은 움직이지 않습니다.',
        'Mọi giá đều là giả định và không có tiền thật nào được chuyển.',
      ),
    ],
  },
  {
    ageInDays: 1.3,
    title: translations(
      'All accounts start afresh when the exchange restarts',
      '交易所重启后，所有账号将恢复初始状态',
      '交易所重啟後，所有帳號將恢復初始狀態',
      '取引所の再起動後、すべてのアカウントは初期状態に戻ります',
      '거래소가 다시 시작되면 모든 계정이 초기화됩니다',
      'Mọi tài khoản trở về ban đầu khi sàn khởi động lại',
    ),
    paragraphs: [
      translations(
        'Balances, orders and messages live in the memory of the computer that runs this exchange. When it stops, they are gone.',
        '余额、订单和消息都保存在运行本交易所的电脑内存中，停止运行后即被清除。',
        '餘額、訂單和訊息都保存在運行本交易所的電腦記憶體中，停止運行後即被清除。',
        '残高、注文、メッセージは取引所が動いているコンピューターのメモリにあり、停止すると消えます。',
        '잔액, 주문, 메시지는 거래소가 실행 중인 컴퓨터의 메모리에만 있으며, 중지되면 사라집니다.',
        'Số dư, lệnh và tin nhắn nằm trong bộ nhớ của máy tính đang chạy sàn. Khi sàn dừng, chúng sẽ mất.',
      ),
    ],
  },
  {
    ageInDays: 4.8,
    title: translations(
      'Some networks are under maintenance',
      '部分网络维护中',
      '部分網路維護中',
      '一部のネットワークはメンテナンス中です',
      '일부 네트워크 점검 안내',
      'Một số mạng đang bảo trì',
    ),
    paragraphs: [
      translations(
        'For the moment, USDT can be neither deposited nor withdrawn over Avalanche C-Chain. Withdrawals of USDT over Polygon and of BTC over BNB Smart Chain are suspended as well.',
        '目前 USDT 暂停通过 Avalanche C-Chain 充币和提币；USDT 通过 Polygon、BTC 通过 BNB Smart Chain 的提币也已暂停。',
        '目前 USDT 暫停透過 Avalanche C-Chain 充幣和提幣；USDT 透過 Polygon、BTC 透過 BNB Smart Chain 的提幣也已暫停。',
        '現在、Avalanche C-ChainでのUSDTの入出金はできません。PolygonでのUSDT、BNB Smart ChainでのBTCの出金も停止しています。',
        '현재 Avalanche C-Chain에서는 USDT 입금과 출금이 모두 중단되었습니다. Polygon의 USDT 출금과 BNB Smart Chain의 BTC 출금도 중단되었습니다.',
        'Hiện không thể nạp hay rút USDT qua Avalanche C-Chain. Việc rút USDT qua Polygon và rút BTC qua BNB Smart Chain cũng tạm ngừng.',
      ),
      translations(
        'All other networks of these coins work as usual.',
        '这些币种的其他网络均正常运行。',
        '這些幣種的其他網路均正常運行。',
        'これらのコインの他のネットワークは通常どおりご利用いただけます。',
        '이 코인들의 다른 네트워크는 정상적으로 이용할 수 있습니다.',
        'Các mạng khác của những coin này vẫn hoạt động bình thường.',
      ),
    ],
  },
  {
    ageInDays: 9.2,
    title: translations(
      'Check the network before every deposit',
      '充币前请核对网络',
      '充幣前請核對網路',
      '入金の前にネットワークをご確認ください',
      '입금 전에 네트워크를 확인하세요',
      'Kiểm tra mạng trước mỗi lần nạp',
    ),
    paragraphs: [
      translations(
        'A coin can live on several networks. Sender and receiver have to choose the same one, or the coins may be lost.',
        '同一币种可能支持多个网络。转出方与接收方必须选择相同的网络，否则资产可能丢失。',
        '同一幣種可能支援多個網路。轉出方與接收方必須選擇相同的網路，否則資產可能遺失。',
        '同じコインでも複数のネットワークがあります。送る側と受け取る側で同じものを選ばないと、コインを失うおそれがあります。',
        '한 코인이 여러 네트워크를 지원할 수 있습니다. 보내는 쪽과 받는 쪽이 같은 네트워크를 선택하지 않으면 코인을 잃을 수 있습니다.',
        'Một coin có thể nằm trên nhiều mạng. Bên gửi và bên nhận phải chọn cùng một mạng, nếu không coin có thể bị mất.',
      ),
    ],
  },
  {
    ageInDays: 23.6,
    title: translations(
      'Nobody from the exchange ever asks for your password',
      '官方人员绝不会索要您的密码',
      '官方人員絕不會索取您的密碼',
      '当取引所の担当者がパスワードを尋ねることはありません',
      '거래소 직원은 절대 비밀번호를 묻지 않습니다',
      'Nhân viên sàn không bao giờ hỏi mật khẩu của bạn',
    ),
    paragraphs: [
      translations(
        'Nor for your codes. Anyone who does is a scammer: end the conversation and tell support.',
        '也不会索要验证码。如遇此类情况，请立即终止对话并联系客服。',
        '也不會索取驗證碼。如遇此類情況，請立即終止對話並聯絡客服。',
        '認証コードも同様です。尋ねられたら詐欺ですので、会話をやめてサポートへお知らせください。',
        '인증 코드도 마찬가지입니다. 요구하는 사람은 사기꾼이니 대화를 끝내고 고객센터에 알려 주세요.',
        'Mã xác minh cũng vậy. Ai hỏi đều là lừa đảo: hãy dừng trò chuyện và báo cho bộ phận hỗ trợ.',
      ),
    ],
  },
]

/**
 * Call it once the clock of the context is set: the time is read right here, before any request
 * comes in.
 */
export function serveAnnouncements(context: ExchangeContext) {
  // Read once and not for each request, so that an announcement keeps its date while the exchange
  // runs. Otherwise all dates would move along with the clock, and nothing would ever grow older.
  const start = context.clock.now()

  // Makes the record that both answers build on. It needs an entry of the list itself, not a copy:
  // its index is found by identity, and a copy would get -1.
  const record = (announcement: Announcement, language: string, objectStore: string) => {
    const title = inLanguage(announcement.title, language)
    // The "../" replaces the last folder of the object store's address: from a base that ends in
    // "/objects/", the third announcement gets "/sites/notice/2". The base has to be a full
    // address, or URL throws. A new announcement at the top moves all others on by one, so an
    // address that somebody has kept then shows its neighbour.
    const page = new URL(`../sites/notice/${announcements.indexOf(announcement)}`, objectStore)
    // The index says which announcement is meant but not in which language, so the address carries
    // that too. Setting it through searchParams also escapes it.
    page.searchParams.set('lang', language)
    // The title goes out under two names, so that one record serves both answers. With an age of
    // 1.3 days, the date lies 31 hours and 12 minutes before the start.
    return {
      title,
      name: title,
      body: announcementHtml(announcement, language),
      updated_at: new Date(start - announcement.ageInDays * day).toISOString(),
      html_url: page.href,
    }
  }

  // The request's fields choose the page. The language and the object store differ from request to
  // request, so the records are made here and not once at the start.
  context.answer(articles.announcements, ({ fields, language, objectStore }) => {
    const { records, total } = toCountedPage(announcements, fields, (announcement) =>
      record(announcement, language, objectStore),
    )
    // Lists call their entries articles and the total count, while the search below calls its
    // entries results and gives no total.
    return { articles: records, count: total }
  })
  // Searches in the reader's language only, as the records are made before they are compared. All
  // hits are returned at once, without pages.
  context.answer(articles.searchAnnouncements, ({ fields: { keyword = '' }, language, objectStore }) => {
    // Both sides are put in lower case: "USDT" becomes "usdt" and, in English, finds the
    // announcement about maintenance.
    const searched = keyword.toLocaleLowerCase()
    // The address is fixed before the filter runs, so it keeps the index in the full list:
    // "password" finds only the last announcement in English, and its page is still 4, not 0. An
    // empty keyword has to be caught in the filter, because every text includes the empty string:
    // without that check, a blank search would return everything.
    const found = announcements
      .map((announcement) => record(announcement, language, objectStore))
      .filter(({ title, body }) => searched && `${title} ${body}`.toLocaleLowerCase().includes(searched))
    // The body changes its name to snippet and is neither shortened nor stripped of its tags. The
    // rest of the record stays as it is.
    return { results: found.map(({ body, ...rest }) => ({ ...rest, snippet: body })) }
  })
}
