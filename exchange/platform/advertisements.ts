/*
 * Offers the app's banners in two steps: one answer lists them with the addresses of their
 * pictures, and a plain path draws the picture behind such an address. Both read the same table,
 * and the key of an entry ties them together: the list writes it into the file name along with the
 * language pack, and the picture path takes both out again. Nothing is kept between the two
 * requests, so a picture can be fetched without the list having been asked for first.
 */
import { activities } from '@common/backend/activities'
import { notFound } from '../core/context'
import type { ExchangeContext } from '../core/context'
import { inLanguage } from '../core/wording'
import { packOf } from '@common/texts/languages'
import { drawBanner } from './banner'
import type { Banner } from './banner'

/**
 * What the picture needs comes from Banner. The link isn't drawn: it goes out in the list alone.
 */
interface Advertisement extends Banner {
  /** The app's address for a tap. */
  link: string
}

/**
 * The keys become part of the picture addresses, so they may hold only letters, digits and
 * underscores: with a hyphen in it, a key would not get through the pattern that reads the path.
 * Their order is the order of the list and gives the ids: futures is 1, spot 2, rewards 3. Figures
 * in the wording, such as 125x or 5 USDT, are plain text and follow no setting here.
 */
const banners: Record<string, Advertisement> = {
  futures: {
    link: 'action=contract&symbol=BTC_USDT',
    colours: ['#1f3bb3', '#436bff'],
    sign: 'BTC',
    heading: {
      en: 'BTC perpetual futures',
      zh_CN: 'BTC 永续合约',
      zh_TW: 'BTC 永續合約',
      jp: 'BTC無期限先物',
      kor: 'BTC 무기한 선물',
      vn: 'Hợp đồng vĩnh cửu BTC',
    },
    line: {
      en: 'Practise with play money, up to 125x',
      zh_CN: '模拟资金练习，最高 125 倍杠杆',
      zh_TW: '模擬資金練習，最高 125 倍槓桿',
      jp: '練習用資金で最大125倍',
      kor: '연습용 자금으로 최대 125배',
      vn: 'Luyện tập với tiền ảo, đòn bẩy đến 125x',
    },
  },
  spot: {
    link: 'action=spot&symbol=ETH_USDT',
    colours: ['#0a6b4a', '#16b37c'],
    sign: 'ETH',
    heading: {
      en: 'Your first coin',
      zh_CN: '买入第一枚数字币',
      zh_TW: '買入第一枚加密貨幣',
      jp: 'はじめてのコイン',
      kor: '첫 번째 코인',
      vn: 'Đồng coin đầu tiên',
    },
    line: {
      en: 'Buy ETH for as little as 5 USDT',
      zh_CN: '5 USDT 起即可买入 ETH',
      zh_TW: '5 USDT 起即可買入 ETH',
      jp: 'ETHは5 USDTから購入できます',
      kor: '5 USDT부터 ETH를 살 수 있습니다',
      vn: 'Mua ETH chỉ từ 5 USDT',
    },
  },
  rewards: {
    link: 'action=page&page=activity',
    colours: ['#b3371f', '#ff7a43'],
    sign: '100',
    heading: {
      en: '100 USDT for newcomers',
      zh_CN: '新人专享 100 USDT',
      zh_TW: '新人專享 100 USDT',
      jp: '新規の方に100 USDT',
      kor: '신규 회원 100 USDT',
      vn: '100 USDT cho người mới',
    },
    line: {
      en: 'A reward for each of your first steps',
      zh_CN: '每完成一步，即得一份奖励',
      zh_TW: '每完成一步，即得一份獎勵',
      jp: '最初の一歩ごとに報酬を獲得',
      kor: '첫걸음마다 받는 보상',
      vn: 'Mỗi bước đầu tiên đều có thưởng',
    },
  },
}

/**
 * The list is answered on one context and the pictures on the other. The two have to agree on the
 * form of the file name, so change them together.
 */
export function serveAdvertisements(exchange: ExchangeContext, platform: ExchangeContext) {
  // Only location 0 has banners. A location that is left out or blank counts as 0 too, while "1",
  // or a text that isn't a number, gets an empty list and not a refusal.
  exchange.answer(activities.advertisements, ({ fields, language, objectStore }) => ({
    content:
      Number(fields.advertiseLocation ?? 0) === 0
        ? Object.entries(banners).map(([key, { heading, link }], index) => ({
            id: index + 1,
            name: inLanguage(heading, language),
            url: `${objectStore}banners/${key}-${packOf(language)}.svg`,
            linkUrl: link,
            linkOpenType: 1,
          }))
        : [],
  }))

  // The handler gets the whole path, prefix included. From "/objects/banners/spot-zh_CN.svg" it
  // reads the key "spot" and the pack "zh_CN".
  platform.plain('/objects/banners/', (path) => {
    // A path of another form gives null, which the empty array turns into two empty strings. No
    // banner has an empty key, so this ends at notFound as well.
    const [, key = '', pack = ''] = /^\/objects\/banners\/(\w+)-(\w+)\.svg$/.exec(path) ?? []
    // Looks at the table's own keys only. A plain lookup of "constructor" would find what every
    // object inherits, and that would then be drawn as a banner.
    const banner = Object.hasOwn(banners, key) ? banners[key] : undefined
    return banner ? drawBanner(banner, pack) : notFound
  })
}
