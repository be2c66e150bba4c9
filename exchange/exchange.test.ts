// @vitest-environment node
import { expect, test } from 'vitest'
import { startExchange } from './index'

test('answers', async () => {
  const exchange = await startExchange({ log: () => {} })
  const { lines, countries, objectStore } = exchange.settings('127.0.0.1')
  for (const line of lines) expect((await fetch(line)).status).toBe(200)
  expect(await (await fetch(`${lines[2]}/uc/check/login`)).json()).toMatchObject({ code: 4000 })
  expect(await (await fetch(countries)).text()).toBe('CN')
  expect(await (await fetch(`${objectStore}base.json?v=1`)).json()).toEqual({ defi: {} })
  await exchange.stop()
})
