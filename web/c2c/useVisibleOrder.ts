import { deviceStorage } from '@common/runtime/deviceStorage'
import { usePageVisibility } from '@common/runtime/runtime'
import { onScopeDispose, watch } from 'vue'
import { saveInApp } from '../page/bridge'

/** Marks the order or chat on screen, so the app shows no banner for it. */
export function useVisibleOrder(kind: 'order' | 'chat', orderNo: string): void {
  const visibility = usePageVisibility()
  const saveVisible = (content: string) => saveInApp(deviceStorage.visibleOrder, content)
  const update = () => saveVisible(visibility.isShown() ? `${kind}_${orderNo}` : '')
  watch(visibility.isShown, update, { immediate: true })
  // Every page of the app clears the mark when it appears, including this one.
  visibility.onReturn(update)
  onScopeDispose(() => saveVisible(''))
}
