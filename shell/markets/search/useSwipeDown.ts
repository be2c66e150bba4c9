const distance = 150
const duration = 1000

/** Closes what a finger throws down: far enough and in one quick move. */
export function useSwipeDown(close: () => void) {
  let from: { y: number; time: number } | undefined
  return {
    start({ touches: [finger], timeStamp }: TouchEvent) {
      from = finger && { y: finger.screenY, time: timeStamp }
    },
    move({ touches: [finger], timeStamp }: TouchEvent) {
      if (!from || !finger || finger.screenY - from.y <= distance) return
      if (timeStamp - from.time <= duration) close()
      from = undefined
    },
  }
}
