/*
 * Writes an order in progress to view storage in a flat format, and turns that back into a
 * `Draft`. Only the first coin and the first currency are kept. `takeDraft` takes the entry out
 * before checking it, so a broken draft isn't met twice; it then works out the side and the typed
 * field, and passes coin and currency through `houseTerms` as if they came from the backend.
 */
import { viewStorage } from '@common/runtime/viewStorage'
import { hasValues, isRecord } from '@common/records/json'
import { isNumeric } from '@common/numbers'
import type { TradeSide } from '@common/records/c2c/sides'
import type { HouseTerms } from '@common/records/desks'
import type { AmountField } from '../../deals/useAmountPair'
import { type DeskTerms, houseTerms } from './terms'

export interface Draft {
  terms: DeskTerms
  side: TradeSide
  /** The other amount follows from the price. */
  typed: { field: AmountField; text: string }
}

const directions = { buyer: 'BUY', seller: 'SELL' } as const satisfies Record<TradeSide, string>

/** Other versions of the app read this format too. */
export function saveDraft({ terms, side, typed }: Draft, texts: Readonly<Record<AmountField, string>>): void {
  const [coin, currency] = [terms.coins[0], terms.currencies[0]]
  // Without a coin or a currency nothing is written, and a draft stored earlier stays.
  if (!coin || !currency) return
  const currentCoin: HouseTerms['coinList'][number] = {
    unit: coin.unit,
    imgUrl: coin.picture,
    buyPrice: coin.price.buyer,
    sellPrice: coin.price.seller,
    quantityScale: coin.decimals,
  }
  const [buying, selling] = [currency.limits.buyer, currency.limits.seller]
  const currentLegal = {
    unit: currency.unit,
    imgUrl: currency.picture,
    minBuy: buying?.min,
    maxBuy: buying?.max,
    minSell: selling?.min,
    maxSell: selling?.max,
    quantityScale: currency.decimals,
  }
  // `typed.text` goes into just one of the `…Origin` members, which is how `parseTyped` recognises
  // the field later. A typed sum of '710.' fills `cashAmountOrigin` and leaves `coinAmountOrigin`
  // empty.
  const formData = {
    cashAmount: texts.sum,
    cashAmountOrigin: typed.field === 'sum' ? typed.text : '',
    cashName: currency.unit,
    coinAmount: texts.quantity,
    coinAmountOrigin: typed.field === 'quantity' ? typed.text : '',
    coinName: coin.unit,
    link: '',
  }
  const draft = { currentCoin, currentLegal, paymentMethod: '1', direction: directions[side], formData }
  viewStorage.deskOrder.set(draft)
}

export function takeDraft(): Draft | undefined {
  const stored = viewStorage.deskOrder.take()
  if (!stored) return undefined
  const { currentCoin, currentLegal, direction, formData } = stored
  // An unknown direction gives undefined here but is refused only further down; until then it is
  // treated like a sale.
  const side = (['buyer', 'seller'] as const).find((name) => directions[name] === direction)
  // A desk that is closed for one side has no price for it.
  const price = side === 'buyer' ? 'buyPrice' : 'sellPrice'
  if (!hasValues(currentCoin, 'unit', price, 'quantityScale')) return undefined
  if (!hasValues(currentLegal, 'unit', 'quantityScale') || !isRecord(formData)) return undefined
  const typed = parseTyped(formData, side)
  // The checks above cover only the members named there; the cast vouches for the rest.
  const [coinList, legalList] = [[currentCoin], [currentLegal]] as unknown as [
    HouseTerms['coinList'],
    HouseTerms['legalList'],
  ]
  if (!side || !typed) return undefined
  // Which sides were open isn't stored, so both come back open.
  const terms = { coinList, legalList, ctcBuyEnable: true, ctcSellEnable: true }
  return { terms: houseTerms(terms), side, typed }
}

/** Older versions don't store which field was typed: buyers typed the sum, sellers the quantity. */
function parseTyped(form: Record<string, unknown>, side?: TradeSide): Draft['typed'] | undefined {
  // A stored origin goes before the direction: a seller who typed a sum gets the sum back, not the
  // quantity.
  const isSum = form.cashAmountOrigin ? true : form.coinAmountOrigin ? false : side === 'buyer'
  const text = isSum ? form.cashAmount : form.coinAmount
  return isNumeric(text) ? { field: isSum ? 'sum' : 'quantity', text: String(text) } : undefined
}
