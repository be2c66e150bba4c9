/** Escapes a text for libraries that accept only markup. */
export function asMarkup(text = ''): string {
  const element = document.createElement('p')
  element.textContent = text
  return element.innerHTML
}
