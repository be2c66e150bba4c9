/**
 * The finger must move down by more than 150 px within a second of the start.
 */
const minDistancePx = 150
const maxDurationMs = 1000

/** Closes a sheet when it is swiped down quickly. */
export function useSwipeDown(close: () => void) {
  let startPoint: { y: number; time: number } | undefined
  return {
    start({ touches: [finger], timeStamp }: TouchEvent) {
      startPoint = finger && { y: finger.screenY, time: timeStamp }
    },
    move({ touches: [finger], timeStamp }: TouchEvent) {
      if (!startPoint || !finger || finger.screenY - startPoint.y <= minDistancePx) return
      if (timeStamp - startPoint.time <= maxDurationMs) close()
      // Cleared after slow swipes too, so a touch is judged once and closes the sheet at most
      // once.
      startPoint = undefined
    },
  }
}
