/*
 * Maps the paths of the market screens to components that are loaded when their route is first
 * visited.
 */
import { parsePair } from '@common/records/pairs'
import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: routes.markets.quoteOnWeb.path,
    component: () => import('../page/Redirect.vue'),
    // Reads the pair from the web address and hands `Redirect.vue` the matching quote route.
    props: ({ params }) => ({
      to: routes.markets.quote({ symbol: parsePair(routes.markets.quoteOnWeb.read(params).symbol) }),
    }),
  },
  { path: routes.markets.contractTerms.path, component: () => import('./ContractScreen.vue') },
  { path: routes.markets.newCoins.path, component: () => import('./ListingsScreen.vue') },
] satisfies RouteRecordRaw[]
