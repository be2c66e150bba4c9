import { markets } from '@common/backend/markets'
import { succeeded } from '@common/backend/endpoint'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { bus } from '@kit'
import { shallowRef } from 'vue'
import { call } from '../../requests/exchange'

export const all = 'all'

/**
 * The zones of the spot market that the exchange names, and the one that is shown. `renamed` is called once they have
 * come in another language.
 */
export function useZones(renamed: () => void) {
  const zones = shallowRef<readonly string[]>([])
  const active = shallowRef(all)

  /** Without an answer the zones stay as they are. */
  async function load(): Promise<boolean> {
    const answer = await call(markets.zones)
    if (!succeeded(answer)) return false
    zones.value = [...new Set(answer.data?.map(({ label }) => label))]
    if (!zones.value.includes(active.value)) active.value = all
    return true
  }
  useFirstLoad(load)

  bus.on('setLanguage', async () => {
    active.value = all
    if (await load()) renamed()
  })

  return { zones, active }
}
