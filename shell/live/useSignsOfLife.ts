import { onScopeDispose, shallowRef } from 'vue'

/** A market that says nothing for so long, in ms, has been lost: each of its pairs has news several times a minute. */
const patience = 10_000

/** Do the prices of a market still move? Whoever hears of it says so, and old prices then never pass for live ones. */
export function useSignsOfLife() {
  const isLive = shallowRef(true)
  let heardAt = Date.now()
  const check = setInterval(() => (isLive.value = Date.now() - heardAt < patience), 1000)
  onScopeDispose(() => clearInterval(check))

  return {
    isLive,
    hear() {
      heardAt = Date.now()
      isLive.value = true
    },
  }
}
