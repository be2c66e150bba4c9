/** Ends with the first of them. */
export function anyOf(signals: readonly AbortSignal[]): AbortSignal {
  const over = new AbortController()
  for (const signal of signals) {
    const end = () => over.abort(signal.reason)
    // A signal that has already been aborted fires no further event, so it has to be checked here.
    if (signal.aborted) end()
    else signal.addEventListener('abort', end, { once: true })
  }
  return over.signal
}
