/*
 * Builds the descriptive record of one coin: its price, market value, all-time range, issue facts
 * and a text about it. For a listed coin, the figures come from its price tape and supply, and the
 * remaining fields from a table of facts that may lack the coin. The quote coin has no listing, so
 * a second function fills the same record with fixed values. Both take the text from one lookup,
 * which yields either an older single-language string or a JSON list with one entry for each
 * language.
 */
import { codeOf } from '@common/texts/languages'
import type { CoinInformation } from '@common/records/markets'
import { interpolate } from '@common/texts/interpolate'
import type { Translated } from '../core/wording'
import { coinFacts } from './coinFacts'
import { stories, zoneStories } from './coinStories'
import { toDecimalNumber } from './decimals'
import type { Coin, Listing } from './listings'
import { lastPrice } from './quotes'

export function coinInformation(listing: Listing, now: number, picture: string): CoinInformation {
  const { coin, tape, priceScale } = listing
  // A coin without an entry gets an empty object, so its optional fields come out undefined
  // instead of the lookup throwing.
  const facts = coinFacts[coin.code] ?? {}
  // The price is read once, so that the rate and both market values in one answer agree with each
  // other.
  const price = lastPrice(listing, now)
  // The range runs from the first slot to one past the newest, so that the current trade can still
  // set the high or the low. If there is no result, historyHeight and historyLow pass that on
  // instead of reading its fields.
  const ever = tape.between(tape.firstSlot, tape.latestSlot(now) + 1)
  // The high and low are integer units and need priceScale, whereas price is already a decimal
  // number. The three fields about the maximum supply appear together or not at all, because
  // spreading an undefined value adds nothing. The available rate is rounded to four places: 1
  // million of 3 million coins gives 3333.33, then 3333, then 0.3333.
  return {
    unit: coin.code,
    name: coin.name,
    imgUrl: picture,
    detailText: detailText(coin),
    usdRate: price,
    marketCapUsd: Math.round(price * coin.supply),
    availableSupply: coin.supply,
    historyHeight: ever && toDecimalNumber(ever.high, priceScale),
    historyLow: ever && toDecimalNumber(ever.low, priceScale),
    issueDate: facts.issued && `${facts.issued}T00:00:00Z`,
    issuePrice: facts.issuePrice,
    infolink: facts.site,
    whitePaper: facts.paper,
    explorer: facts.explorer,
    ...(facts.maxSupply && {
      maxSupply: facts.maxSupply,
      maxMarketCapUsd: Math.round(price * facts.maxSupply),
      availableRate: Math.round((coin.supply / facts.maxSupply) * 1e4) / 1e4,
    }),
  }
}

/** The quote coin of all pairs, which has no pair of its own. */
export const quoteCoin = { code: 'USDT', name: 'Tether', supply: 144e9, zones: ['Stable'] }

/**
 * With the rate fixed at 1, the market value equals the supply. There is no tape to read, so the
 * historical high and low are left out. The text comes from the 'Stable' zone, since the coin has
 * no story under its own code.
 */
export const quoteCoinInformation = (picture: string): CoinInformation => ({
  unit: quoteCoin.code,
  name: quoteCoin.name,
  imgUrl: picture,
  detailText: detailText(quoteCoin),
  usdRate: 1,
  marketCapUsd: quoteCoin.supply,
  availableSupply: quoteCoin.supply,
  issueDate: '2014-10-06T00:00:00Z',
  issuePrice: 1,
})

/** Older entries are plain text or markup in one language; newer ones contain all languages. */
const olderEntries: Partial<Record<string, string>> = {
  LTC: 'Litecoin was started in 2011 as a lighter sister of Bitcoin. Its blocks come every two and a half minutes, four times as often, and there will be four times as many coins: 84 million.',
  BCH: '<p><strong>Bitcoin Cash</strong> split off from Bitcoin in August 2017 over the question of how large a block may be.</p><ul><li>Blocks hold up to 32 MB, so that fees stay low.</li><li>As with Bitcoin, there will never be more than 21 million coins.</li></ul>',
}

/**
 * The first match wins: an older entry, then the coin's own story, then the story of its first
 * zone. Further zones are not consulted, so their order matters. An older entry is returned as it
 * stands, which means that a story added for LTC or BCH has no effect until its older entry is
 * gone. A coin that matches nothing gets undefined.
 */
function detailText({ code, name, zones }: Pick<Coin, 'code' | 'name' | 'zones'>): string | undefined {
  const story = stories[code] ?? zoneStories[zones[0] ?? '']
  return olderEntries[code] ?? (story && toLanguageList(story, { code, name }))
}

/**
 * Placeholders are filled before the list is turned into JSON, so that a quotation mark in a
 * coin's name is escaped properly. For the quote coin, the English text begins 'Tether (USDT) is a
 * stablecoin'. The full name is the same in each entry, and the entries keep the order in which
 * the story lists its languages.
 */
const toLanguageList = (story: Translated, coin: { code: string; name: string }) =>
  JSON.stringify(
    Object.entries(story).map(([pack, text]) => ({
      locale: codeOf(pack),
      description: interpolate(text, coin),
      fullName: coin.name,
    })),
  )
