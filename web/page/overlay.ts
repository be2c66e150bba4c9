import { memberId } from '@common/runtime/runtime'
import { effectScope, h, render, type VNode, watch } from 'vue'

/**
 * Creates an overlay above all screens. The returned function mounts it; call it with each question.
 * `drop` closes it when another member logs in.
 */
export function createOverlay(draw: () => VNode, drop: () => void): () => void {
  let container: HTMLElement | undefined
  let shownTo: string | undefined
  const dropForOtherMember = (member?: string) => void (shownTo && member && member !== shownTo && drop())
  return () => {
    shownTo = memberId()
    if (container) return
    container = document.body.appendChild(document.createElement('div'))
    render(h(draw), container)
    effectScope(true).run(() => watch(memberId, dropForOtherMember))
  }
}
