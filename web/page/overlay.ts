import { memberId } from '@common/runtime/runtime'
import { effectScope, h, render, type VNode, watch } from 'vue'

/**
 * Creates an overlay above all screens. The returned function mounts it; call it each time the overlay opens.
 * `close` is called when another member logs in.
 */
export function createOverlay(content: () => VNode, close: () => void): () => void {
  let container: HTMLElement | undefined
  let shownTo: string | undefined
  const closeForOtherMember = (member?: string) => void (shownTo && member && member !== shownTo && close())
  return () => {
    shownTo = memberId()
    if (container) return
    container = document.body.appendChild(document.createElement('div'))
    render(h(content), container)
    effectScope(true).run(() => watch(memberId, closeForOtherMember))
  }
}
