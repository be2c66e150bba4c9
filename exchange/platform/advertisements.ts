import { activities } from '@common/backend/activities'
import { notThere } from '../frame/frame'
import type { Frame, PlainAnswer } from '../frame/frame'
import { inLanguage } from '../frame/wording'
import type { Wording } from '../frame/wording'
import { packOf } from '@common/texts/packs'
import type { Pack } from '@common/texts/packs'

interface Banner {
  name: string
  /** Where a tap leads inside the app. */
  link: string
  colours: [from: string, to: string]
  coin: string
  heading: Wording
  line: Wording
}

const banners: Record<string, Banner> = {
  futures: {
    name: 'futures',
    link: 'action=contract&symbol=BTC_USDT',
    colours: ['#1f3bb3', '#436bff'],
    coin: 'BTC',
    heading: {
      en: 'BTC perpetual futures',
      zh_CN: 'BTC 永续合约',
      zh_TW: 'BTC 永續合約',
      jp: 'BTC 無期限先物',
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
    name: 'spot',
    link: 'action=spot&symbol=ETH_USDT',
    colours: ['#0a6b4a', '#16b37c'],
    coin: 'ETH',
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
}

/** Pictures that lead somewhere. They are drawn here, in the language of whoever looks at them. */
export function advertisementsArea(exchange: Frame, platform: Frame) {
  exchange.answer(activities.advertisements, ({ fields, language, objectStore }) => ({
    content:
      Number(fields.advertiseLocation ?? 0) === 0
        ? Object.entries(banners).map(([key, { name, link }], index) => ({
            id: index + 1,
            name,
            url: `${objectStore}banners/${key}-${packOf(language)}.svg`,
            linkUrl: link,
            linkOpenType: 1,
          }))
        : [],
  }))

  platform.plain('/objects/banners/', (path) => {
    const [, key = '', pack = ''] = /^\/objects\/banners\/(\w+)-(\w+)\.svg$/.exec(path) ?? []
    const banner = Object.hasOwn(banners, key) ? banners[key] : undefined
    return banner ? pictureOf(banner, pack as Pack) : notThere
  })
}

function pictureOf({ colours: [from, to], coin, heading, line }: Banner, language: Pack): PlainAnswer {
  const text = 'font-family="-apple-system,Roboto,Noto Sans CJK SC,Noto Sans SC,sans-serif" fill="#fff"'
  return {
    type: 'image/svg+xml',
    lasting: true,
    body:
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 686 176">` +
      `<linearGradient id="ground"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>` +
      `<rect width="686" height="176" fill="url(#ground)"/>` +
      `<g fill="#fff" opacity=".12"><circle cx="596" cy="88" r="120"/><circle cx="596" cy="88" r="76"/></g>` +
      `<circle cx="596" cy="88" r="46" fill="#fff"/>` +
      `<text x="596" y="99" text-anchor="middle" font-family="sans-serif" font-weight="700" font-size="30" fill="${from}">${coin}</text>` +
      `<text x="36" y="78" ${text} font-weight="700" font-size="36">${inLanguage(heading, language)}</text>` +
      `<text x="36" y="122" ${text} font-size="25" opacity=".88">${inLanguage(line, language)}</text></svg>`,
  }
}
