/**
 * Lets an answer through only while what it was asked for is still wanted. `topic` tells what that is now: the pair,
 * the member, the filter. An answer also never follows one that was asked for after it.
 *
 *     const ask = latest(() => pair.value)
 *     …
 *     const wanted = ask()
 *     const info = await symbolInfo(pair.value)
 *     if (wanted()) shown.value = info
 */
export function staleGuard(topic: () => unknown = () => ''): () => () => boolean {
  let asked = 0
  let answered = 0
  const current = () => JSON.stringify(topic())
  return () => {
    const turn = ++asked
    const about = current()
    return () => {
      if (turn < answered || about !== current()) return false
      answered = turn
      return true
    }
  }
}
