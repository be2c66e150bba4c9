/*
 * Keeps a table of verbs and split paths, and looks up the handler for a request together with the
 * values from its braces. Adding keeps the table sorted by the number of braces, so that finding
 * can take the first route that fits.
 */
import { decoded } from '@common/texts/addresses'

interface Route<Handler> {
  verb: string
  parts: string[]
  open: number
  handler: Handler
}

export interface Found<Handler> {
  handler: Handler
  /** What stood in the path's braces. */
  values: Record<string, string>
}

/** Finds the handler of a path. A name that is written out goes before one in braces. */
export class Routes<Handler> {
  private readonly routes: Route<Handler>[] = []

  add(verb: string, path: string, handler: Handler): void {
    const parts = path.split('/')
    const open = parts.filter((part) => part.startsWith('{')).length
    const same = this.routes.findIndex((route) => route.verb === verb && route.parts.join('/') === path)
    if (same >= 0) throw new Error(`${verb} ${path} is answered twice`)
    this.routes.push({ verb, parts, open, handler })
    // The sort is stable, so routes with equally many braces keep the order in which they were
    // added.
    this.routes.sort((a, b) => a.open - b.open)
  }

  find(verb: string, path: string): Found<Handler> | undefined {
    const asked = path.split('/')
    for (const { verb: own, parts, handler } of this.routes) {
      if (own !== verb || parts.length !== asked.length) continue
      const values = match(parts, asked)
      if (values) return { handler, values }
    }
    return undefined
  }
}

function match(parts: string[], asked: string[]): Record<string, string> | undefined {
  const values: Record<string, string> = {}
  for (const [index, part] of parts.entries()) {
    const given = asked[index] ?? ''
    if (part.startsWith('{')) {
      const value = decoded(given)
      // An empty value fits no braces: "/orders/" has the parts for "/orders/{id}", but isn't
      // answered by it.
      if (!value) return undefined
      values[part.slice(1, -1)] = value
    } else if (part !== given) return undefined
  }
  return values
}
