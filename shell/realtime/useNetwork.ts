/*
 * Tells whether the phone has a network, assuming one until the phone answers, and follows changes
 * until the calling scope ends.
 */
import { phone } from '@kit'
import { onScopeDispose, type Ref, shallowRef } from 'vue'

export function useNetwork(): Readonly<Ref<boolean>> {
  const hasNetwork = shallowRef(true)
  void phone.network.type().then((type) => (hasNetwork.value = type !== 'none'))
  onScopeDispose(phone.network.onChange(({ connected }) => (hasNetwork.value = connected)))
  return hasNetwork
}
