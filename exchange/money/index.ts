import type { ExchangeContext } from '../core/context'
import type { Markets } from '../markets'
import { createPaymentCodes } from '../members/paymentCodes'
import type { Verifiers } from '../members/verification'
import type { Members } from '../members/register'
import { serveAccountTransfers } from './accountTransfers'
import type { ContractBalances } from './accountTransfers'
import { addressBookArea } from './addressBook'
import { parseAmount } from './amounts'
import { billsArea } from './bills'
import { createCoinBook } from './coins'
import { depositsArea } from './deposits'
import type { Ledger } from './journal'
import { memberTransfersArea } from './memberTransfers'
import { networksArea } from './networks'
import { walletsArea } from './wallets'
import { withdrawalsArea } from './withdrawals'

interface Dependencies {
  members: Members
  proofs: Pick<Verifiers, 'codes'>
  markets: Markets
  contracts: ContractBalances
}

export type Money = ReturnType<typeof moneyArea>

export function moneyArea(
  context: ExchangeContext,
  ledger: Ledger,
  { members, proofs, markets, contracts }: Dependencies,
) {
  const coins = createCoinBook(markets)
  const networks = networksArea(context, coins)
  const codes = createPaymentCodes(context, members, proofs)
  const deposits = depositsArea(context, ledger)
  const withdrawals = withdrawalsArea(context, ledger, { coins, networks, deposits, codes })
  walletsArea(context, ledger, coins, networks)
  billsArea(context, ledger, coins)
  addressBookArea(context, coins, networks)
  const moveBetweenAccounts = serveAccountTransfers(context, ledger, contracts)
  const sendToMember = memberTransfersArea(context, ledger, { coins, members, codes })
  return {
    coins,
    networks,
    deposits,
    withdrawals,
    moveBetweenAccounts,
    sendToMember,
    payIn(member: number, code: string, amount: string, protocol?: string): boolean {
      const coin = coins.byCode(code)
      const network = protocol ? networks.find(coin, protocol) : coin && networks.of(coin)[0]
      const paid = parseAmount(amount)
      if (!network || !paid) return false
      deposits.addDeposit(member, network, paid)
      return true
    },
  }
}
