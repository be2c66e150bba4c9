/** Escapes a text for libraries that accept only markup. */
export function escapeMarkup(text = ''): string {
  const element = document.createElement('p')
  element.textContent = text
  return element.innerHTML
}
