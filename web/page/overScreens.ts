import { memberId } from '@common/runtime/runtime'
import { effectScope, h, render, type VNode, watch } from 'vue'

/**
 * Creates an overlay above all screens. The returned function mounts it; call it with each question.
 * `drop` closes it when another member logs in.
 */
export function overScreens(draw: () => VNode, drop: () => void): () => void {
  let place: HTMLElement | undefined
  let asked: string | undefined
  const dropForOthers = (member?: string) => void (asked && member && member !== asked && drop())
  return () => {
    asked = memberId()
    if (place) return
    place = document.body.appendChild(document.createElement('div'))
    render(h(draw), place)
    effectScope(true).run(() => watch(memberId, dropForOthers))
  }
}
