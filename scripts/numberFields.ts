/*
 * While Vite reads its config, this code works out from the TypeScript types which response fields
 * are numbers and puts the result into the build as `numberFields`. A hash of the sources decides
 * whether the cached result still holds; only otherwise is the compiler loaded. It then walks the
 * syntax tree for calls with a literal path, collects the field names of each payload, and merges
 * them into names that are numbers everywhere and names that are numbers only for certain paths.
 */
import { createHash } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import type { NumberFields } from '../common/backend/parseResponse.ts'

const sourceFolders = ['common/records', 'common/backend']
const cacheFile = 'node_modules/.cache/numberFields.json'

/**
 * Finds the fields that the types of responses declare as numbers: codes, scales, counts, times and market prices. The
 * parser in common/backend/parseResponse.ts turns only these into numbers, because amounts and ids would lose digits.
 */
export const numberFields = (): Plugin => ({
  name: 'number-fields',
  config: async () => ({ define: { numberFields: JSON.stringify(await findNumberFields()) } }),
})

async function findNumberFields(): Promise<NumberFields> {
  const files = sourceFolders.flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((name) => /(?<!\.test)\.ts$/.test(name))
      .map((name) => join(folder, name)),
  )
  const state = createHash('sha1')
  // The script hashes itself too, so a change to the rules below also discards the cached result.
  for (const file of [...files, 'scripts/numberFields.ts']) state.update(readFileSync(file))
  const key = state.digest('hex')
  try {
    const cached = JSON.parse(readFileSync(cacheFile, 'utf8')) as { key: string; fields: NumberFields }
    if (cached.key === key) return cached.fields
  } catch {
    // There is no cache yet.
  }
  const fields = await readNumberFields(
    files.filter((file) => readFileSync(file, 'utf8').includes("from './endpoint'")),
  )
  mkdirSync('node_modules/.cache', { recursive: true })
  writeFileSync(cacheFile, JSON.stringify({ key, fields }))
  return fields
}

/** Reads the fields with the TypeScript compiler, which takes a second. */
async function readNumberFields(files: string[]): Promise<NumberFields> {
  const { default: ts } = await import('typescript')
  // `strict` keeps null and undefined as separate members of a union, which `partsOf` relies on to
  // drop them.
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

  /** The fields of each response at any depth, by the path of its call. */
  const responses = new Map<string, Map<string, 'number' | 'text'>>()

  function readResponse(response: Type) {
    const fields = new Map<string, 'number' | 'text'>()
    // A type that contains itself would otherwise recurse without end.
    const seen = new Set<Type>()
    function read(type: Type): void {
      if (seen.has(type)) return
      seen.add(type)
      for (const part of partsOf(type)) {
        // A tuple would pass for an object below, and its `length` would be recorded as a number
        // field.
        if (checker.isTupleType(part)) continue
        if (checker.isArrayType(part)) checker.getTypeArguments(part as never).forEach(read)
        else if (part.flags & (ts.TypeFlags.Object | ts.TypeFlags.Intersection))
          for (const field of part.getProperties()) readField(field.name, checker.getTypeOfSymbol(field))
      }
    }
    function readField(name: string, type: Type): void {
      const hasFlag = (kind: number) => partsOf(type).some(({ flags }) => flags & kind)
      // A name has one kind per response, whatever its depth, and text wins: `string | number`
      // becomes text, and so does a name that is a number in one nested object and a string in
      // another.
      if (hasFlag(ts.TypeFlags.String)) fields.set(name, 'text')
      else if (hasFlag(ts.TypeFlags.NumberLike) && !fields.has(name)) fields.set(name, 'number')
      read(type)
    }
    read(response)
    return fields
  }

  type Node = Parameters<typeof ts.forEachChild>[0]
  function visit(node: Node): void {
    const path = ts.isCallExpression(node) && node.arguments[0]
    if (path && ts.isStringLiteral(path)) {
      // Only the type of the call's result counts; calls whose result has no `types` with a
      // `payload` are passed over.
      const types = checker.getTypeAtLocation(node).getProperty('types')
      const response = types && checker.getTypeOfSymbol(types).getNonNullableType().getProperty('payload')
      if (response) responses.set(path.text, readResponse(checker.getTypeOfSymbol(response)))
    }
    ts.forEachChild(node, visit)
  }
  for (const file of files) {
    const source = program.getSourceFile(file)
    if (source) visit(source)
  }

  const namesOf = (kind: 'number' | 'text', fields: Iterable<[string, string]>) =>
    [...fields].flatMap(([name, type]) => (type === kind ? [name] : []))
  const allFields = [...responses.values()].flatMap((fields) => [...fields])
  const texts = new Set(namesOf('text', allFields))
  const exceptions = [...responses].map(([path, fields]) => [
    path,
    namesOf('number', fields).filter((name) => texts.has(name)),
  ])
  // If `status` is a number for path A but a string for path B, it leaves `everywhere` and is
  // listed under A in `only`. Paths without such names are dropped.
  return {
    everywhere: [...new Set(namesOf('number', allFields))].filter((name) => !texts.has(name)).sort(),
    only: Object.fromEntries(exceptions.filter(([, names]) => names?.length)),
  }
}
