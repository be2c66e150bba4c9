/*
 * Builds the query string with which the chart starts, without the leading question mark. Nested
 * settings are written as JSON, since a query holds only text.
 */
import { withQuery } from '@common/texts/addresses'

/**
 * Shortens zh_CN to zh, while ko_KR stays as it is.
 */
export const chartLocale = (langCode: string): string => langCode.replace('_CN', '')

export function createStartQuery(symbol: string, interval: string, langCode: string): string {
  return withQuery('?', {
    symbol,
    interval,
    toolbarbg: 'transparent',
    widgetbar: JSON.stringify({
      details: false,
      watchlist: false,
      watchlist_settings: { default_symbols: [] },
    }),
    drawingsAccess: JSON.stringify({ type: 'black', tools: [{ name: 'Regression Trend' }] }),
    timeFrames: JSON.stringify(timeFrames.map(([text, resolution]) => ({ text, resolution }))),
    locale: chartLocale(langCode),
    uid: 'chartOptions',
    clientId: 'tarvello',
    userId: 'public_user_id',
    chartsStorageVer: '1.0',
    debug: 'false',
    timezone: 'Asia/Shanghai',
  }).slice(1)
}

/**
 * Read only when `createStartQuery` runs, so it may stand below it. A call before this line has
 * been evaluated would throw.
 */
const timeFrames = [
  ['5y', '1W'],
  ['1y', '1W'],
  ['6m', '120'],
  ['3m', '60'],
  ['1m', '30'],
  ['5d', '5'],
  ['1d', '1'],
]
