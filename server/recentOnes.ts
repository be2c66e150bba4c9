/** Remembers names for `time` ms, and for at most twice as long. */
export function recentOnes(time: number) {
  let newer = new Set<string>()
  let older = new Set<string>()
  let since = performance.now()

  return {
    /** Is the name heard for the first time? */
    isNew(name: string): boolean {
      const now = performance.now()
      if (now - since >= time) {
        older = now - since < 2 * time ? newer : new Set()
        newer = new Set()
        since = now
      }
      if (newer.has(name) || older.has(name)) return false
      newer.add(name)
      return true
    },
  }
}
