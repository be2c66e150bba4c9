/** Runs the task when the browser is idle. */
export const whenIdle = (task: () => unknown): void => {
  const schedule = window.requestIdleCallback ?? setTimeout
  schedule(() => void task())
}
