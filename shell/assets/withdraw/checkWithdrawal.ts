/*
 * Decides whether a withdrawal of a coin may start: first the member's permission, then the coin
 * and its networks, with a toast if the coin is closed.
 */
import type { SpotWallet } from '@common/records/wallets'
import { toast } from '@kit'
import { useTexts } from '../../session/i18n'
import { checkPermission } from '../permission'
import { useNetworks } from '../networks'

type Coin = Pick<SpotWallet['coin'], 'name' | 'canWithdraw'>

export async function checkWithdrawal({ name, canWithdraw }: Coin): Promise<boolean> {
  if (!(await checkPermission('withdrawal'))) return false
  const store = useNetworks()
  // A function, because the networks in the store can change with `load`. Networks that aren't
  // loaded count as closed.
  const isOpen = () =>
    canWithdraw === 1 &&
    (store.networks?.some((network) => network.coinName === name && network.isWithdraw === 'IS_TRUE') ??
      false)
  // A closed network may have been opened meanwhile.
  if (!isOpen()) await store.load()
  if (!isOpen()) toast(useTexts().value.withdrawSelectTetworkErrorTips)
  return isOpen()
}
