import { deviceStorage } from '@common/runtime/deviceStorage'
import { usePageVisibility } from '@common/runtime/runtime'
import { onScopeDispose, watch } from 'vue'
import { saveInApp } from '../page/bridge'

/** Tells the app which order or chat the member has before him: he needs no banner for what happens there. */
export function useVisibleOrder(kind: 'order' | 'chat', orderNo: string): void {
  const page = usePageVisibility()
  const mark = (content: string) => saveInApp(deviceStorage.orderOnShow, content)
  const markIfShown = () => mark(page.isShown() ? `${kind}_${orderNo}` : '')
  watch(page.isShown, markIfShown, { immediate: true })
  // Each page of the app that appears takes the mark away, this one's own too.
  page.onReturn(markIfShown)
  onScopeDispose(() => mark(''))
}
