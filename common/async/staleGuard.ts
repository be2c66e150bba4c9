/**
 * Drops responses that arrive too late: after the topic (a pair, the member, a filter) has changed, or after the response to
 * a later request.
 *
 *     const startRequest = staleGuard(() => pair.value)
 *     …
 *     const isCurrent = startRequest()
 *     const info = await fetchPairInfo(pair.value)
 *     if (isCurrent()) pairInfo.value = info
 */
export function staleGuard(getTopic: () => unknown = () => ''): () => () => boolean {
  let lastRequest = 0
  let lastResponse = 0
  const currentTopic = () => JSON.stringify(getTopic())
  return () => {
    const request = ++lastRequest
    const topic = currentTopic()
    return () => {
      if (request < lastResponse || topic !== currentTopic()) return false
      lastResponse = request
      return true
    }
  }
}
