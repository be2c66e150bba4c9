/*
 * Mounts the contract balances with each privacy setting and checks whether amounts can be read.
 */
import type { SwapWallet } from '@common/records/wallets'
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { restore } from '../../session/restore'
import { testShell } from '../../testing'
import { useAccounts } from '../accounts'
import ContractBalances from './ContractBalances.vue'

test.each([
  ['1', true],
  ['2', false],
])('with the privacy setting %s, balances are visible: %s', async (setting, areVisible) => {
  testShell({ stored: { QUON_SHOW_ASSETS: setting } })
  await restore()
  const funds: Partial<SwapWallet> = { equity: 9996.66, realBalance: 8498.23, coinUnit: 'USDT' }
  // Put straight into the store, so no request has to be answered.
  useAccounts().contract = funds as SwapWallet
  // Any digit counts as a visible balance, so this also relies on the labels having none.
  expect(/\d/.test(mount(ContractBalances).text())).toBe(areVisible)
})
