/** What the exchange has got after a tap is at most so much older than it, in ms: clocks differ a little. */
export const clockError = 3000
