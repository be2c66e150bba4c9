import { onScopeDispose } from 'vue'

/** Asks again `pause` ms after each answer, for as long as the screen is there and somebody can see it. */
export function repeat(ask: () => Promise<unknown>, pause: number): void {
  let next = setTimeout(turn, pause)
  let isOver = false

  async function turn() {
    if (!document.hidden) await ask()
    if (!isOver) next = setTimeout(turn, pause)
  }
  onScopeDispose(() => {
    isOver = true
    clearTimeout(next)
  })
}
