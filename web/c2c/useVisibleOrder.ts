import { deviceStorage } from '@common/runtime/deviceStorage'
import { usePageVisibility } from '@common/runtime/runtime'
import { onScopeDispose, watch } from 'vue'
import { saveInApp } from '../page/bridge'

/** Tells the app which order or chat the member has before him: he needs no banner for what happens there. */
export function useVisibleOrder(kind: 'order' | 'chat', orderNo: string): void {
  const visibility = usePageVisibility()
  const saveVisible = (content: string) => saveInApp(deviceStorage.orderOnShow, content)
  const update = () => saveVisible(visibility.isShown() ? `${kind}_${orderNo}` : '')
  watch(visibility.isShown, update, { immediate: true })
  // Each page of the app that appears takes the mark away, this one's own too.
  visibility.onReturn(update)
  onScopeDispose(() => saveVisible(''))
}
