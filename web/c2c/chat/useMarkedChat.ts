import { usePage } from '@common/half'
import { onScopeDispose, watch } from 'vue'
import { post } from '../../page/bridge'

/** Tells the app which chat somebody reads: what comes there needs no banner. */
export function useMarkedChat(orderNo: string): void {
  const page = usePage()
  const mark = (content: string) => post({ action: 'setStorage', key: 'c2c_page', content })
  const markIfShown = () => mark(page.isShown() ? `chat_${orderNo}` : '')
  watch(page.isShown, markIfShown, { immediate: true })
  // Each page of the app that appears takes the mark away, this one's too.
  page.onReturn(markIfShown)
  onScopeDispose(() => mark(''))
}
