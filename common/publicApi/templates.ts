/** Patterns for the beginning and end of a placeholder: "{{|}}". */
type Delimiters = string

interface TemplatePart {
  /** The part of the placeholder after "|", by default "text". Empty for the text between placeholders. */
  type: string
  prop: string
  text: string
}

const allDelimiters: Delimiters[] = ['{{|}}', '\\[|\\]', '{|}']

/** Returns the delimiters that a text uses: {{name}}, [name] or {name}. */
export function templateSperator(text: string): Delimiters {
  return allDelimiters.find((delimiters) => placeholder(delimiters).test(text)) ?? '{{|}}'
}

const placeholder = (delimiters: Delimiters) => {
  const [open, close] = delimiters.split('|')
  return new RegExp(`${open}([^]+?)${close}`, 'g')
}

const parsePlaceholder = (inside: string) => inside.replace(/\s/g, '').split('|')

export function fillTemplate(
  text: string | null | undefined,
  data: Readonly<Record<string, unknown>>,
  delimiters = templateSperator(text ?? ''),
): string {
  return (text ?? '').replace(placeholder(delimiters), (_, inside: string) => {
    const [name = ''] = parsePlaceholder(inside)
    const value = Object.hasOwn(data, name) ? data[name] : ''
    return value || value === 0 ? String(value) : ''
  })
}

/** Splits a text into its placeholders and the texts between them. */
export function formatTemplate(
  text: string | null | undefined,
  delimiters = templateSperator(text ?? ''),
): TemplatePart[] {
  const parts: TemplatePart[] = []
  let end = 0
  const addText = (to?: number) => parts.push({ type: '', prop: '', text: (text ?? '').slice(end, to) })
  for (const { 0: whole, 1: inside = '', index } of (text ?? '').matchAll(placeholder(delimiters))) {
    addText(index)
    const [prop = '', type = 'text'] = parsePlaceholder(inside)
    parts.push({ type, prop, text: whole })
    end = index + whole.length
  }
  addText()
  return parts
}
