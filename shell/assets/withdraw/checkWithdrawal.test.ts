/*
 * Checks that a coin can be withdrawn only if the coin itself and at least one of its networks
 * allow it, with a member who passes the permission check.
 */
import type { SecurityRecord } from '@common/records/member'
import type { CoinNetwork } from '@common/records/wallets'
import { expect, test } from 'vitest'
import { restore } from '../../session/restore'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { useNetworks } from '../networks'
import { checkWithdrawal } from './checkWithdrawal'

const on = (coinName: string, isWithdraw: string) => ({ coinName, isWithdraw }) as CoinNetwork

test.each<[string, 0 | 1, boolean]>([
  ['Bitcoin', 1, true],
  ['Bitcoin', 0, false],
  ['Ether', 1, false],
  ['Unknown', 1, false],
])('%s with canWithdraw %i can be withdrawn: %s', async (name, canWithdraw, isAllowed) => {
  const phone = testShell()
  await restore()
  useUserStore().setUserSetting({
    id: 1,
    phoneVerified: 1,
    emailVerified: 1,
    allowWithdrawal: true,
    allowWithdrawalCountdown: 0,
  } as SecurityRecord)
  // Bitcoin has a closed and an open network, and one open network is enough.
  const list = [on('Bitcoin', 'IS_FALSE'), on('Bitcoin', 'IS_TRUE'), on('Ether', 'IS_FALSE')]
  useNetworks().networks = list

  const checked = checkWithdrawal({ name, canWithdraw })
  if (!isAllowed) {
    // Lets the check get past the permission step, so that its request for the networks exists
    // when it is answered. The answer repeats the same list, so the coin stays closed.
    await Promise.resolve()
    phone.http.last('/uc/coin/list').answer({ code: 0, data: { coinList: [], coinextList: list } })
  }
  expect(await checked).toBe(isAllowed)
})
