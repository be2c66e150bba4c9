/*
 * Answers what a member owns on the spot account, for all coins or for one. Both calls build the
 * same record, which joins the ledger's balances with the coin's price and decimals and with what
 * its networks currently allow.
 */
import { wallets } from '@common/backend/wallets'
import type { SpotWallet } from '@common/records/wallets'
import { refuse } from '../core/context'
import type { ExchangeContext, MemberCall } from '../core/context'
import { chineseName } from '../markets/chineseNames'
import { words } from '../markets/words'
import { toWireAmount } from './amounts'
import type { Coins, KnownCoin } from './coins'
import type { Ledger } from './journal'
import type { Networks } from './networks'
import { free } from './ledgerAccounts'

const unknownCoin = refuse(words.unknownCoin)

export function serveWallets(context: ExchangeContext, ledger: Ledger, coins: Coins, networks: Networks) {
  // `place` is the coin's position in `coins.all()`. It makes the wallet id: member 7 and place 12
  // give 7012, which stays unique as long as there are at most 1000 coins.
  function walletRecord(
    coin: KnownCoin,
    place: number,
    { member: { user }, objectStore, language }: MemberCall<object>,
  ): SpotWallet {
    const member = user.id
    const available = ledger.balance(free(member), coin.code)
    const chains = networks.of(coin)
    // The balance goes out twice: as a wire amount and as a string with all its digits. A coin
    // counts as open for deposits or withdrawals if at least one of its networks is.
    return {
      id: member * 1000 + place,
      coinId: coin.code,
      balance: toWireAmount(available),
      balanceStr: available.toFixed(),
      frozenBalance: toWireAmount(ledger.total(member, 'held', coin.code)),
      coin: {
        unit: coin.code,
        name: coin.name,
        nameCn: chineseName(coin, language),
        imgUrl: `${objectStore}coins/${coin.code}.svg`,
        quantityScale: coins.decimals(coin.code),
        usdRate: coins.price(coin.code),
        canRecharge: chains.some(({ hasDeposits }) => hasDeposits) ? 1 : 0,
        canWithdraw: chains.some(({ hasWithdrawals }) => hasWithdrawals) ? 1 : 0,
      },
    }
  }
  /** Includes empty wallets, as the deposit page lists all coins. */
  context.answerMember(wallets.assets, (call) =>
    coins.all().map((coin, place) => walletRecord(coin, place, call)),
  )
  // Takes the place from the full list, so the id equals the one in `assets`. `indexOf` compares
  // by identity, so `byCode` must return the very object that is in the list.
  context.answerMember(wallets.spotWallet, (call) => {
    const coin = coins.byCode(call.fields.coin)
    return coin ? walletRecord(coin, coins.all().indexOf(coin), call) : unknownCoin
  })
}
