import { wallets } from '@common/backend/wallets'
import type { SpotWallet } from '@common/records/wallets'
import { refuse } from '../frame/frame'
import type { Frame } from '../frame/frame'
import type { Markets } from '../markets'
import type { Coin } from '../markets/listings'
import { onWire } from './amounts'
import type { Journal } from './journal'
import { free } from './purses'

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

/** What the members own in the spot account. */
export function walletsArea(frame: Frame, journal: Journal, markets: Pick<Markets, 'coins' | 'coinPrice'>) {
  const coins: WalletCoin[] = [{ code: 'USDT', name: 'Tether' }, ...markets.coins()]
  const places = new Map(coins.map(({ code }, index) => [code, index]))

  const wallet = (member: number, coin: WalletCoin, pictures: string): SpotWallet => {
    const available = journal.balance(free(member), coin.code)
    const frozen = journal.total(member, 'held', coin.code)
    const usdRate = markets.coinPrice(coin.code) ?? 0
    return {
      id: member * 1000 + (places.get(coin.code) ?? 0),
      coinId: coin.code,
      balance: onWire(available),
      balanceStr: available.toFixed(),
      frozenBalance: onWire(frozen),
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
        const owned = journal.balance(free(user.id), code).plus(journal.total(user.id, 'held', code))
        return index < alwaysListed || !owned.isZero()
      })
      .map((coin) => wallet(user.id, coin, objectStore)),
  )

  frame.answerMember(wallets.assetsCoin, ({ fields, member: { user }, objectStore }) => {
    const coin = coins[places.get(fields.coin?.toUpperCase() ?? '') ?? -1]
    return coin ? wallet(user.id, coin, objectStore) : unknownCoin
  })
}

/** The smallest step of an amount is worth about a hundredth of a cent. */
const decimalsOf = (price: number) => Math.min(8, Math.max(2, Math.round(Math.log10(price)) + 4))
