import { wallets } from '@common/backend/wallets'
import type { Decimal as Amount, SpotWallet, SwapWallet } from '@common/records/wallets'
import type { Decimal } from 'decimal.js'
import { refuse } from '../frame/frame'
import type { Frame } from '../frame/frame'
import type { Ledger } from './ledger'
import type { Markets } from '../markets'
import type { Coin } from '../markets/listings'

type WalletCoin = Pick<Coin, 'code' | 'name'>

/** USDT and the largest coins always stand in the list, the others once somebody holds them. */
const alwaysListed = 24

const unknownCoin = refuse({
  en: 'The exchange does not have this coin.',
  zh_CN: '暂不支持该币种',
  zh_TW: '暫不支援該幣種',
  jp: 'この通貨は取り扱っていません。',
  kor: '지원하지 않는 코인입니다.',
  vn: 'Sàn không hỗ trợ đồng coin này.',
})

/** What the members own, in the spot account and for contracts. */
export function walletsArea(frame: Frame, ledger: Ledger, markets: Pick<Markets, 'coins' | 'coinPrice'>) {
  const coins: WalletCoin[] = [{ code: 'USDT', name: 'Tether' }, ...markets.coins()]
  const places = new Map(coins.map(({ code }, index) => [code, index]))

  const wallet = (member: number, coin: WalletCoin, pictures: string): SpotWallet => {
    const { available, frozen } = ledger.spot(member, coin.code)
    const usdRate = markets.coinPrice(coin.code) ?? 0
    return {
      id: member * 1000 + (places.get(coin.code) ?? 0),
      coinId: coin.code,
      balance: amount(available),
      balanceStr: available.toFixed(),
      frozenBalance: amount(frozen),
      coin: {
        unit: coin.code,
        name: coin.name,
        nameCn: coin.name,
        imgUrl: `${pictures}coins/${coin.code}.svg`,
        quantityScale: decimalsOf(usdRate),
        usdRate,
        canRecharge: 1,
        canWithdraw: 1,
      },
    }
  }

  frame.answerMember(wallets.assets, ({ member: { user }, objectStore }) =>
    coins
      .filter(({ code }, index) => {
        const { available, frozen } = ledger.spot(user.id, code)
        return index < alwaysListed || !available.isZero() || !frozen.isZero()
      })
      .map((coin) => wallet(user.id, coin, objectStore)),
  )

  frame.answerMember(wallets.assetsCoin, ({ fields, member: { user }, objectStore }) => {
    const coin = coins[places.get(fields.coin?.toUpperCase() ?? '') ?? -1]
    return coin ? wallet(user.id, coin, objectStore) : unknownCoin
  })

  frame.answerMember(wallets.swapWallet, ({ member: { user }, objectStore }): SwapWallet => {
    const { available, frozen } = ledger.contract(user.id)
    return {
      balance: amount(available),
      usdtBalance: amount(available),
      realBalance: amount(available),
      frozenBalance: amount(frozen),
      principalBalance: 0,
      totalProfitAndLoss: 0,
      crossPrincipalBalance: 0,
      crossProfitAndLoss: 0,
      equity: amount(available.plus(frozen)),
      generalLedgerBonus: 0,
      trialFeePosition: 0,
      coinUnit: 'USDT',
      imgUrl: `${objectStore}coins/USDT.svg`,
    }
  })
}

/** Numbers hold 15 digits for sure; longer amounts travel as texts. */
export const amount = (value: Decimal): Amount =>
  value.precision(true) > 15 || value.decimalPlaces() > 15 ? value.toFixed() : value.toNumber()

/** The smallest step of an amount is worth about a hundredth of a cent. */
const decimalsOf = (price: number) => Math.min(8, Math.max(2, Math.round(Math.log10(price)) + 4))
