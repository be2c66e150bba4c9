import { createHash } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

const rooms = ['common/records', 'common/backend']
const kept = 'node_modules/.cache/numberFields.json'

/**
 * Tells the reader of answers (common/backend/reply.ts) which fields are numbers by the types of the answers that hold them:
 * codes, scales, counts and times. So a type says all there is to say about a field. What some answer has for an amount or
 * an id isn't among them, for these keep their last digit only as texts.
 */
export const numberFields = (): Plugin => ({
  name: 'number-fields',
  config: async () => ({ define: { numberFields: JSON.stringify(await namesOfNumbers()) } }),
})

async function namesOfNumbers(): Promise<string[]> {
  const files = rooms.flatMap((room) =>
    readdirSync(room, { recursive: true, encoding: 'utf8' })
      .filter((name) => /(?<!\.test)\.ts$/.test(name))
      .map((name) => join(room, name)),
  )
  const state = createHash('sha1')
  for (const file of [...files, 'scripts/numberFields.ts']) state.update(readFileSync(file))
  const key = state.digest('hex')
  try {
    const known = JSON.parse(readFileSync(kept, 'utf8')) as { key: string; names: string[] }
    if (known.key === key) return known.names
  } catch {
    // Nobody has asked before.
  }
  const names = await namesIn(
    files.filter((file) => readFileSync(file, 'utf8').includes("from './endpoint'")),
  )
  mkdirSync('node_modules/.cache', { recursive: true })
  writeFileSync(kept, JSON.stringify({ key, names }))
  return names
}

/** Asks the compiler, which takes a second. */
async function namesIn(files: string[]): Promise<string[]> {
  const { default: ts } = await import('typescript')
  const program = ts.createProgram(files, {
    strict: true,
    moduleResolution: ts.ModuleResolutionKind.Bundler,
    module: ts.ModuleKind.ESNext,
    lib: ['lib.es5.d.ts'],
    types: [],
  })
  const checker = program.getTypeChecker()
  const numbers = new Set<string>()
  const amounts = new Set<string>()
  const seen = new Set<unknown>()

  type Type = ReturnType<typeof checker.getTypeAtLocation>
  const partsOf = (type: Type) =>
    (type.isUnion() ? type.types : [type]).filter(
      ({ flags }) => !(flags & (ts.TypeFlags.Undefined | ts.TypeFlags.Null)),
    )

  function read(type: Type): void {
    if (seen.has(type)) return
    seen.add(type)
    for (const part of partsOf(type)) {
      if (checker.isTupleType(part)) continue
      if (checker.isArrayType(part)) checker.getTypeArguments(part as never).forEach(read)
      else if (part.flags & (ts.TypeFlags.Object | ts.TypeFlags.Intersection))
        for (const field of part.getProperties()) readField(field.name, checker.getTypeOfSymbol(field))
    }
  }

  function readField(name: string, type: Type): void {
    const kinds = partsOf(type).map(({ flags }) => flags)
    const isNumber = kinds.some((flags) => flags & ts.TypeFlags.NumberLike)
    if (isNumber) (kinds.includes(ts.TypeFlags.String) ? amounts : numbers).add(name)
    read(type)
  }

  type Code = Parameters<typeof ts.forEachChild>[0]
  function readCode(code: Code): void {
    if (ts.isCallExpression(code)) {
      const types = checker.getTypeAtLocation(code).getProperty('types')
      const answer = types && checker.getTypeOfSymbol(types).getNonNullableType().getProperty('answer')
      if (answer) read(checker.getTypeOfSymbol(answer))
    }
    ts.forEachChild(code, readCode)
  }
  for (const file of files) {
    const source = program.getSourceFile(file)
    if (source) readCode(source)
  }
  return [...numbers].filter((name) => !amounts.has(name)).sort()
}
