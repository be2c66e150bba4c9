/** The response is either a ticket, which begins with a positive number, or a number followed by reasons. */
export function parseClosureCheck(answer: unknown): { ticket?: string; reasons: string[] } {
  const [first = '', ...reasons] = Array.isArray(answer) ? answer.map(String) : []
  return parseInt(first, 10) > 0 ? { ticket: first, reasons: [] } : { reasons }
}
