/*
 * Runs the check for a withdrawal against stored settings that are out of date, then once more
 * against what the first run has fetched. Only the first run may cost requests.
 */
import { expect, test } from 'vitest'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { useNetworks } from '../networks'
import { useBarriers } from './useBarriers'

const verified = { loginPwdFlag: true, emailVerified: 1, phoneVerified: 1, allowWithdrawal: true } as const

test('what stood in the way a while ago is looked at again', async () => {
  const phone = testShell()
  useUserStore().setUserSetting({ ...verified, phoneVerified: 0 })
  const may = useBarriers().mayWithdraw('Tether')
  phone.http.last('/uc/approve/security/setting').answer({ code: 0, data: verified })
  phone.http.last('/uc/coin/list').answer({
    code: 0,
    data: { coinList: [], coinextList: [{ coinName: 'Tether', protocol: 'TRC20', isWithdraw: 'IS_TRUE' }] },
  })
  expect(await may).toBe(true)
  expect(useNetworks().networks).toHaveLength(1)

  // Both stores now hold good answers, so the first look finds no barrier and nothing is fetched
  // again.
  const asked = phone.http.requests.length
  expect(await useBarriers().mayWithdraw('Tether')).toBe(true)
  expect(phone.http.requests).toHaveLength(asked)
})
