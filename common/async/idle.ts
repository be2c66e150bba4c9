/**
 * Puts a task off until the browser is idle, or uses `setTimeout` where `requestIdleCallback`
 * doesn't exist.
 */
export const whenIdle = (task: () => unknown): void => {
  const schedule = window.requestIdleCallback ?? setTimeout
  schedule(() => void task())
}
