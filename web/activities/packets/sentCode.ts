const place = 'RD_CODE'

// The code of a link that was followed, or that a guest has typed, stands in its field when he gets there after his log-in.

export const keepSentCode = (code: string): void => localStorage.setItem(place, code)

/** It is handed over once. */
export function takeSentCode(): string {
  const code = localStorage.getItem(place) ?? ''
  localStorage.removeItem(place)
  return code
}
