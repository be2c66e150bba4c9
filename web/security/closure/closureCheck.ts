/** The response is either a ticket, which begins with a positive number, or a number followed by reasons. */
export function parseClosureCheck(response: unknown): { ticket?: string; reasons: string[] } {
  const [first = '', ...reasons] = Array.isArray(response) ? response.map(String) : []
  return parseInt(first, 10) > 0 ? { ticket: first, reasons: [] } : { reasons }
}
