import type { SpotWallet } from '@common/records/wallets'
import { toast } from '@kit'
import { useTexts } from '../../session/i18n'
import { checkPermission } from '../permission'
import { useNetworks } from '../networks'

type Coin = Pick<SpotWallet['coin'], 'name' | 'canWithdraw'>

/** May the member send this coin to an address outside? It has to be able to leave, and on one of its chains. */
export async function mayWithdraw({ name, canWithdraw }: Coin): Promise<boolean> {
  if (!(await checkPermission('withdrawal'))) return false
  const all = useNetworks()
  const isOpen = () =>
    canWithdraw === 1 &&
    (all.networks?.some((each) => each.coinName === name && each.isWithdraw === 'IS_TRUE') ?? false)
  // One that was shut a while ago may be open.
  if (!isOpen()) await all.load()
  if (!isOpen()) toast(useTexts().value.withdrawSelectTetworkErrorTips)
  return isOpen()
}
