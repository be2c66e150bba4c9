import { routes } from '@common/routes'
import { expect, test } from 'vitest'
import { createMemoryHistory, createRouter } from 'vue-router'
import { routeTable } from './routeTable'

test('has a screen for every web route', () => {
  const router = createRouter({ history: createMemoryHistory(), routes: routeTable })
  const hasScreen = (route: string) => router.resolve(route).matched[0]?.path.startsWith('/:rest') === false
  const paths = Object.values(routes).flatMap((area) => Object.values(area).map(({ path }) => path))
  const missing = paths
    .filter((path) => !path.startsWith('/pages/'))
    .filter((path) => !hasScreen(path.replace(/:\w+\??/g, 'x')))
  expect(missing).toEqual([])
})
