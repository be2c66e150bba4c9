/*
 * Loads the coins for withdrawals and their networks with one request and shares both lists
 * through a store.
 */
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import type { CoinNetwork, WithdrawCoin } from '@common/records/wallets'
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { call } from '../requests/exchange'

export const useNetworks = defineStore('networks', () => {
  const coins = shallowRef<readonly WithdrawCoin[]>()
  const networks = shallowRef<readonly CoinNetwork[]>()

  async function load(): Promise<boolean | Envelope> {
    const response = await call(wallets.withdrawCoinList)
    // The failed answer goes to the caller, and both lists stay as they were: `undefined` before
    // the first success, otherwise the last data.
    if (!succeeded(response)) return response
    coins.value = response.data?.coinList ?? []
    networks.value = response.data?.coinextList ?? []
    return true
  }

  return { coins, networks, load }
})
