/*
 * Stores handlers by verb and path pattern and finds the one that answers a request. Patterns and
 * requested paths are split at slashes and compared part by part, and a part in braces captures
 * the value at its position. The list is kept sorted by the number of placeholders, so a search
 * can stop at its first match.
 */
import { decodeText } from '@common/texts/addresses'

interface Route<Handler> {
  verb: string
  parts: string[]
  placeholders: number
  handler: Handler
}

export interface MatchedRoute<Handler> {
  handler: Handler
  values: Record<string, string>
}

/** Literal paths take precedence over placeholders. */
export class Routes<Handler> {
  private readonly routes: Route<Handler>[] = []

  add(verb: string, path: string, handler: Handler): void {
    const parts = path.split('/')
    const placeholders = parts.filter((part) => part.startsWith('{')).length
    // Compares the written patterns, so "/a/{id}" and "/a/{name}" count as different. The sort is
    // stable, so the one added first then wins.
    const same = this.routes.findIndex((route) => route.verb === verb && route.parts.join('/') === path)
    if (same >= 0) throw new Error(`${verb} ${path} is answered twice`)
    this.routes.push({ verb, parts, placeholders, handler })
    this.routes.sort((a, b) => a.placeholders - b.placeholders)
  }

  find(verb: string, path: string): MatchedRoute<Handler> | undefined {
    const requested = path.split('/')
    for (const { verb: routeVerb, parts, handler } of this.routes) {
      if (routeVerb !== verb || parts.length !== requested.length) continue
      const values = matchParts(parts, requested)
      if (values) return { handler, values }
    }
    return undefined
  }
}

function matchParts(parts: string[], requested: string[]): Record<string, string> | undefined {
  const values: Record<string, string> = {}
  for (const [index, part] of parts.entries()) {
    const requestedPart = requested[index] ?? ''
    if (part.startsWith('{')) {
      const value = decodeText(requestedPart)
      // A placeholder needs a value. Without one this route doesn't match, and the search goes on.
      if (!value) return undefined
      // Removes the braces, so "{id}" stores its value under "id".
      values[part.slice(1, -1)] = value
    } else if (part !== requestedPart) return undefined
  }
  return values
}
