import { toast } from '@kit'
import { useTexts } from '../../session/i18n'
import { may } from '../gate'
import { useNetworks } from '../networks'

/** May the member send this coin to an address outside? It has to be able to leave on one of its chains. */
export async function mayWithdraw(coinName: string): Promise<boolean> {
  if (!(await may('withdrawal'))) return false
  const all = useNetworks()
  const isOpen = () =>
    all.networks?.some((each) => each.coinName === coinName && each.isWithdraw === 'IS_TRUE') ?? false
  // One that was shut a while ago may be open.
  if (!isOpen()) await all.load()
  if (!isOpen()) toast(useTexts().value.withdrawSelectTetworkErrorTips)
  return isOpen()
}
