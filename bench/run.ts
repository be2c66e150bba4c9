/*
 * Runs the benches named on the command line, or all if none is named, and lists the names if
 * nothing matches.
 */
import { withBenchContext, type Bench } from './context'

const benches = Object.values(
  import.meta.glob<Bench>(['./*.ts', '!./{run,context,member,frames,swipe,screens}.ts'], {
    eager: true,
    import: 'default',
  }),
)
const requestedNames = process.argv.slice(2)
const selected = benches.filter(({ name }) => !requestedNames.length || requestedNames.includes(name))

if (selected.length)
  await withBenchContext(async (context) => {
    // One after another, so that they don't slow each other down.
    for (const bench of selected) await bench.run(context)
  })
else {
  console.error(`There is: ${benches.map(({ name }) => name).join(', ')}.`)
  process.exitCode = 1
}
