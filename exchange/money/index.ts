/*
 * Assembles the money services on one context and one ledger, and returns those that other parts
 * call directly. The order of construction follows the dependencies: the coin book comes first,
 * then the networks built on it, and withdrawals only after the deposits and payment codes they
 * receive. `payIn` is the entry for simulated payments from outside.
 */
import type { ExchangeContext } from '../core/context'
import type { Markets } from '../markets'
import { createPaymentCodes } from '../members/paymentCodes'
import type { Verifiers } from '../members/verification'
import type { Members } from '../members/register'
import { serveAccountTransfers } from './accountTransfers'
import type { ContractBalances } from './accountTransfers'
import { serveAddressBook } from './addressBook'
import { parseAmount } from './amounts'
import { serveBills } from './bills'
import { createCoinBook } from './coins'
import { serveDeposits } from './deposits'
import type { Ledger } from './journal'
import { serveMemberTransfers } from './memberTransfers'
import { serveNetworks } from './networks'
import { serveWallets } from './wallets'
import { serveWithdrawals } from './withdrawals'

interface Dependencies {
  members: Members
  proofs: Pick<Verifiers, 'codes'>
  markets: Markets
  contracts: ContractBalances
}

export type Money = ReturnType<typeof serveMoney>

export function serveMoney(
  context: ExchangeContext,
  ledger: Ledger,
  { members, proofs, markets, contracts }: Dependencies,
) {
  const coins = createCoinBook(markets)
  const networks = serveNetworks(context, coins)
  const codes = createPaymentCodes(context, members, proofs)
  const deposits = serveDeposits(context, ledger)
  // Receives `deposits` so that a withdrawal can arrive as a deposit of another member on this
  // exchange.
  const withdrawals = serveWithdrawals(context, ledger, { coins, networks, deposits, codes })
  serveWallets(context, ledger, coins, networks)
  serveBills(context, ledger, coins)
  serveAddressBook(context, coins, networks)
  const moveBetweenAccounts = serveAccountTransfers(context, ledger, contracts)
  const sendToMember = serveMemberTransfers(context, ledger, { coins, members, codes })
  return {
    coins,
    networks,
    deposits,
    withdrawals,
    moveBetweenAccounts,
    sendToMember,
    // False means that nothing was recorded, because the coin, network or amount wasn't usable.
    // True only says that the deposit was recorded: one below the minimum also returns true, but
    // is never credited.
    payIn(member: number, code: string, amount: string, protocol?: string): boolean {
      const coin = coins.byCode(code)
      // Without a protocol, the first network of the coin is taken.
      const network = protocol ? networks.find(coin, protocol) : coin && networks.of(coin)[0]
      const paid = parseAmount(amount)
      if (!network || !paid) return false
      deposits.addDeposit(member, network, paid)
      return true
    },
  }
}
