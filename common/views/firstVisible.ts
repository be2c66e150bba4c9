const steps = new WeakMap<Element, () => void>()
let watcher: IntersectionObserver | undefined

/** Calls once the element can be seen. Returns a function that calls it off. One observer serves all of them. */
export function onFirstVisible(element: Element, step: () => void): () => void {
  watcher ??= new IntersectionObserver((changes) => {
    for (const { isIntersecting, target } of changes) if (isIntersecting) steps.get(target)?.()
  })
  const stop = () => {
    watcher?.unobserve(element)
    steps.delete(element)
  }
  steps.set(element, () => {
    stop()
    step()
  })
  watcher.observe(element)
  return stop
}
