/*
 * Lists finished promotions page by page and draws a banner for each, both from one fixed array.
 * An entry's index in that array links the two: the list puts it in the image address with the
 * language pack, and the image route reads both back from the path.
 */
import { tasks } from '@common/backend/rewards'
import { packOf } from '@common/texts/languages'
import { day } from '../core/clock'
import { notFound } from '../core/context'
import type { ExchangeContext } from '../core/context'
import { toCountedPage } from '../core/pages'
import { translations, inLanguage } from '../core/wording'
import type { Translated } from '../core/wording'
import { drawBanner } from '../platform/banner'
import type { Banner } from '../platform/banner'

interface PastActivity extends Banner {
  heading: Translated
  /**
   * Counted back from the moment servePastActivities is called. It has to exceed durationDays for
   * the activity to be over: a start 40 days ago and a length of 14 give an end 26 days ago.
   */
  startedDaysAgo: number
  durationDays: number
}

/**
 * The index is part of the image address, so reordering entries changes which banner an address
 * shows. The route reads a single digit, which limits this to ten entries.
 */
const pastActivities: readonly PastActivity[] = [
  {
    startedDaysAgo: 40,
    durationDays: 14,
    colours: ['#7a2fd0', '#c05cf2'],
    sign: '×2',
    heading: translations(
      'Double boxes fortnight',
      '盲盒双倍周',
      '盲盒雙倍週',
      '福袋2倍キャンペーン',
      '박스 2배 이벤트',
      'Hai tuần nhân đôi hộp bí ẩn',
    ),
    line: translations(
      'Every daily challenge brought two',
      '完成每日挑战，双倍盲盒',
      '完成每日挑戰，雙倍盲盒',
      'デイリーチャレンジで2個獲得',
      '일일 챌린지마다 박스 두 개',
      'Mỗi thử thách ngày nhận hai hộp',
    ),
  },
  {
    startedDaysAgo: 95,
    durationDays: 30,
    colours: ['#0a6b4a', '#16b37c'],
    sign: '0%',
    heading: translations(
      'A month without spot fees',
      '现货零手续费月',
      '現貨零手續費月',
      '現物手数料ゼロの1か月',
      '현물 수수료 제로의 달',
      'Tháng miễn phí giao dịch giao ngay',
    ),
    line: translations(
      'For the ten largest pairs',
      '十大热门交易对参与',
      '十大熱門交易對參與',
      '取引量上位10銘柄対象',
      '상위 10개 종목 대상',
      'Cho mười cặp lớn nhất',
    ),
  },
  {
    startedDaysAgo: 180,
    durationDays: 21,
    colours: ['#b3371f', '#ff7a43'],
    sign: '30%',
    heading: translations(
      'Summer of friends',
      '夏日好友季',
      '夏日好友季',
      'サマー友達キャンペーン',
      '여름 친구 초대 이벤트',
      'Mùa hè kết bạn',
    ),
    line: translations(
      'A larger part of every fee for you',
      '邀请好友，返佣更高',
      '邀請好友，返佣更高',
      '友達の手数料還元アップ',
      '친구 수수료 환급률 상승',
      'Hoàn phí nhiều hơn khi mời bạn',
    ),
  },
]

export function servePastActivities(exchange: ExchangeContext, platform: ExchangeContext) {
  // Read once, so the dates stay the same from one request to the next.
  const start = exchange.clock.now()
  exchange.answer(tasks.past, ({ fields, language, objectStore }) =>
    toCountedPage(pastActivities, fields, (activity) => ({
      coverUrl: `${objectStore}activities/${pastActivities.indexOf(activity)}-${packOf(language)}.svg`,
      activityName: inLanguage(activity.heading, language),
      activityStartTime: start - activity.startedDaysAgo * day,
      activityEndTime: start - (activity.startedDaysAgo - activity.durationDays) * day,
    })),
  )
  platform.plain('/objects/activities/', (path) => {
    const [, place = '', pack = ''] = /^\/objects\/activities\/(\d)-(\w+)\.svg$/.exec(path) ?? []
    // Number('') is 0, which would show the first banner for a path that doesn't match; NaN finds
    // no entry and leads to notFound.
    const activity = pastActivities[Number(place || NaN)]
    return activity ? drawBanner(activity, packOf(pack)) : notFound
  })
}
