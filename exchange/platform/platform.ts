/*
 * Answers the app's general requests: settings, updates, system notices, texts, languages, country
 * and network reports. Most answers are fixed; only the offered update and the list of reports
 * change while the exchange runs.
 */
import { get, json } from '@common/backend/endpoint'
import { articles } from '@common/backend/articles'
import { platform } from '@common/backend/platform'
import { languages } from '@common/texts/languages'
import { webTexts } from '@common/texts/web'
import type { ExchangeContext } from '../core/context'
import { inLanguage } from '../core/wording'
import type { Wording } from '../core/wording'

const playMoney: Wording = {
  en: 'Practice exchange: all prices are made up and no real money moves',
  zh_CN: '模拟交易所：行情均为虚构，不涉及真实资金',
  zh_TW: '模擬交易所：行情均為虛構，不涉及真實資金',
  jp: '練習用取引所：価格は架空のもので、実際のお金は動きません',
  kor: '연습용 거래소: 모든 시세는 가상이며 실제 돈은 움직이지 않습니다',
  vn: 'Sàn luyện tập: mọi giá đều là giả định, không có tiền thật',
}

/**
 * The report after the fiftieth pushes out the oldest.
 */
const maxReports = 50

/**
 * `reports` belongs to the caller and is changed in place, so the caller sees new entries in the
 * array it passed.
 */
export function servePlatform(
  context: ExchangeContext,
  { country, reports }: { country: string; reports: unknown[] },
) {
  // Sent as a string that holds JSON, unlike the plain object for `checkDodu`.
  context.answer(platform.lumoConfig, () => JSON.stringify({ appStatus: true, googleStatus: true }))
  // Announces updates only, as there are no app packages here.
  let updateTexts: string[] = []
  context.answer(platform.checkDodu, () => ({ dodu: updateTexts.length > 0, bool: '', text: updateTexts }))
  // Accounts belong to the exchange, so nothing is stored here.
  context.answer(platform.addUser, () => undefined)
  context.answer(platform.hasStrategies, () => false)
  // The link ends in 0, the index by which `/sites/notice` finds the first announcement.
  context.answer(articles.systemNotices, ({ language, objectStore }) => [
    {
      id: 1,
      title: inLanguage(playMoney, language),
      html_url: new URL(`../sites/notice/0?lang=${encodeURIComponent(language)}`, objectStore).href,
    },
  ])

  context.answer(get<{ langCode: string }>('/api/getLanguage'), ({ language }) => webTexts(language))
  context.answer(get('/api/getLanguageDic'), () => languages)
  context.plain('/IPCountry', () => ({ type: 'text/plain', body: country }))
  context.answer(json('/api/network'), ({ body }) => {
    reports.push(body)
    if (reports.length > maxReports) reports.shift()
  })

  return {
    // An empty text withdraws the offer, since `dodu` is true only while there is a text.
    offerUpdate: (text: string) => void (updateTexts = text ? [text] : []),
  }
}
