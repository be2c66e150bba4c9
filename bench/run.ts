import { withStand, type Bench } from './stand'

const benches = Object.values(
  import.meta.glob<Bench>(['./*.ts', '!./{run,stand,member,frames,finger,screens}.ts'], {
    eager: true,
    import: 'default',
  }),
)
const wanted = process.argv.slice(2)
const chosen = benches.filter(({ name }) => !wanted.length || wanted.includes(name))

if (chosen.length)
  await withStand(async (stand) => {
    for (const bench of chosen) await bench.run(stand)
  })
else {
  console.error(`There is: ${benches.map(({ name }) => name).join(', ')}.`)
  process.exitCode = 1
}
