import { h, render, type VNode } from 'vue'

/** What lies over every screen and belongs to none. It is there from the first call of the answer on. */
export function overScreens(draw: () => VNode): () => void {
  let place: HTMLElement | undefined
  return () => {
    if (place) return
    place = document.body.appendChild(document.createElement('div'))
    render(h(draw), place)
  }
}
