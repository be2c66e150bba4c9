import { createHash } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import type { NumberFields } from '../common/backend/reply.ts'

const rooms = ['common/records', 'common/backend']
const kept = 'node_modules/.cache/numberFields.json'

/**
 * Tells the reader of answers (common/backend/reply.ts) which fields are numbers by the types of the answers that hold them:
 * codes, scales, counts and times, and prices of the market. So a type says all there is to say about a field. Amounts and
 * ids that may be texts aren't among them, for these keep their last digit only as texts.
 */
export const numberFields = (): Plugin => ({
  name: 'number-fields',
  config: async () => ({ define: { numberFields: JSON.stringify(await fieldsOfNumbers()) } }),
})

async function fieldsOfNumbers(): Promise<NumberFields> {
  const files = rooms.flatMap((room) =>
    readdirSync(room, { recursive: true, encoding: 'utf8' })
      .filter((name) => /(?<!\.test)\.ts$/.test(name))
      .map((name) => join(room, name)),
  )
  const state = createHash('sha1')
  for (const file of [...files, 'scripts/numberFields.ts']) state.update(readFileSync(file))
  const key = state.digest('hex')
  try {
    const known = JSON.parse(readFileSync(kept, 'utf8')) as { key: string; fields: NumberFields }
    if (known.key === key) return known.fields
  } catch {
    // No run has asked for them before.
  }
  const fields = await fieldsIn(
    files.filter((file) => readFileSync(file, 'utf8').includes("from './endpoint'")),
  )
  mkdirSync('node_modules/.cache', { recursive: true })
  writeFileSync(kept, JSON.stringify({ key, fields }))
  return fields
}

/** Asks the compiler, which takes a second. */
async function fieldsIn(files: string[]): Promise<NumberFields> {
  const { default: ts } = await import('typescript')
  const program = ts.createProgram(files, {
    strict: true,
    moduleResolution: ts.ModuleResolutionKind.Bundler,
    module: ts.ModuleKind.ESNext,
    lib: ['lib.es5.d.ts'],
    types: [],
  })
  const checker = program.getTypeChecker()

  type Type = ReturnType<typeof checker.getTypeAtLocation>
  const partsOf = (type: Type) =>
    (type.isUnion() ? type.types : [type]).filter(
      ({ flags }) => !(flags & (ts.TypeFlags.Undefined | ts.TypeFlags.Null)),
    )

  /** By path, what the fields of an answer are, however deep they lie in it. */
  const answers = new Map<string, Map<string, 'number' | 'text'>>()

  function readAnswer(answer: Type) {
    const fields = new Map<string, 'number' | 'text'>()
    const seen = new Set<Type>()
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
      const is = (kind: number) => partsOf(type).some(({ flags }) => flags & kind)
      if (is(ts.TypeFlags.String)) fields.set(name, 'text')
      else if (is(ts.TypeFlags.NumberLike) && !fields.has(name)) fields.set(name, 'number')
      read(type)
    }
    read(answer)
    return fields
  }

  type Code = Parameters<typeof ts.forEachChild>[0]
  function readCode(code: Code): void {
    const path = ts.isCallExpression(code) && code.arguments[0]
    if (path && ts.isStringLiteral(path)) {
      const types = checker.getTypeAtLocation(code).getProperty('types')
      const answer = types && checker.getTypeOfSymbol(types).getNonNullableType().getProperty('answer')
      if (answer) answers.set(path.text, readAnswer(checker.getTypeOfSymbol(answer)))
    }
    ts.forEachChild(code, readCode)
  }
  for (const file of files) {
    const source = program.getSourceFile(file)
    if (source) readCode(source)
  }

  const namesOf = (kind: 'number' | 'text', fields: Iterable<[string, string]>) =>
    [...fields].flatMap(([name, is]) => (is === kind ? [name] : []))
  const all = [...answers.values()].flatMap((fields) => [...fields])
  const texts = new Set(namesOf('text', all))
  const only = [...answers].map(([path, fields]) => [
    path,
    namesOf('number', fields).filter((name) => texts.has(name)),
  ])
  return {
    everywhere: [...new Set(namesOf('number', all))].filter((name) => !texts.has(name)).sort(),
    only: Object.fromEntries(only.filter(([, names]) => names?.length)),
  }
}
