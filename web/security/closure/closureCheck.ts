/** The exchange answers a ticket, which begins with a number above 0, or something else and the names of what stands against it. */
export function readCheck(answer: unknown): { ticket?: string; reasons: string[] } {
  const [first = '', ...reasons] = Array.isArray(answer) ? answer.map(String) : []
  return parseInt(first, 10) > 0 ? { ticket: first, reasons: [] } : { reasons }
}
