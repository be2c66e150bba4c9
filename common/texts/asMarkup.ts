/** Markup that shows a text as it is written, for those who take nothing but markup. */
export function asMarkup(text = ''): string {
  const shown = document.createElement('p')
  shown.textContent = text
  return shown.innerHTML
}
