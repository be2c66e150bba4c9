/** Does something once nobody touches the phone: what the next tap will probably need is fetched then. */
export const whenIdle = (step: () => unknown): void => {
  const wait = window.requestIdleCallback ?? setTimeout
  wait(() => void step())
}
