/*
 * Asks on each use for the latest package and for advertisements, and turns the answers into two
 * flags. Neither request waits for the other, and both flags are false until their answers arrive.
 */
import { activities } from '@common/backend/activities'
import { shallowRef } from 'vue'
import { call } from '../../requests/exchange'
import { fetchLatestPackage } from '../../webapp/useUpdate'

export function useWhatsNew() {
  const hasUpdate = shallowRef(false)
  const hasOffers = shallowRef(false)
  void fetchLatestPackage().then((latest) => (hasUpdate.value = Boolean(latest?.dodu)))
  void call(activities.advertisements, { pageSize: 5 }).then((response) => {
    hasOffers.value = Boolean(response.data?.content?.length)
  })
  return { hasUpdate, hasOffers }
}
