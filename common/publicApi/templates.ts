/** The opening and closing sign of a placeholder, as patterns: "{{|}}". */
type Delimiters = string

interface TemplatePart {
  /** What the placeholder says after "|", else "text"; empty for the words between placeholders. */
  type: string
  prop: string
  text: string
}

const known: Delimiters[] = ['{{|}}', '\\[|\\]', '{|}']

/** The first of {{name}}, [name] and {name} that a text uses. */
export function templateSperator(text: string): Delimiters {
  return known.find((delimiters) => placeholder(delimiters).test(text)) ?? '{{|}}'
}

const placeholder = (delimiters: Delimiters) => {
  const [open, close] = delimiters.split('|')
  return new RegExp(`${open}([^]+?)${close}`, 'g')
}

const read = (inside: string) => inside.replace(/\s/g, '').split('|')

/** Puts a record's fields into the places of a text. */
export function fillTemplate(
  text: string | null | undefined,
  data: Readonly<Record<string, unknown>>,
  delimiters = templateSperator(text ?? ''),
): string {
  return (text ?? '').replace(placeholder(delimiters), (_, inside: string) => {
    const [name = ''] = read(inside)
    const value = Object.hasOwn(data, name) ? data[name] : ''
    return value || value === 0 ? String(value) : ''
  })
}

/** Takes a text apart into its placeholders and the words around them. */
export function formatTemplate(
  text: string | null | undefined,
  delimiters = templateSperator(text ?? ''),
): TemplatePart[] {
  const parts: TemplatePart[] = []
  let end = 0
  const words = (to?: number) => parts.push({ type: '', prop: '', text: (text ?? '').slice(end, to) })
  for (const { 0: whole, 1: inside = '', index } of (text ?? '').matchAll(placeholder(delimiters))) {
    words(index)
    const [prop = '', type = 'text'] = read(inside)
    parts.push({ type, prop, text: whole })
    end = index + whole.length
  }
  words()
  return parts
}
