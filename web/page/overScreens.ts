import { memberId } from '@common/runtime/runtime'
import { effectScope, h, render, type VNode, watch } from 'vue'

/**
 * What lies over every screen and belongs to none. It is there from the first call of the answer on, which comes with each
 * question to the member. `drop` takes that away: the next member gets screens of his own, and answers nothing for the last.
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
