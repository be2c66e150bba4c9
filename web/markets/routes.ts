import { readPair } from '@common/records/pairs'
import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: ways.markets.quoteOnWeb.path,
    component: () => import('../page/LeadOn.vue'),
    props: ({ params }) => ({
      to: ways.markets.quote({ symbol: readPair(ways.markets.quoteOnWeb.read(params).symbol) }),
    }),
  },
  { path: ways.markets.contractTerms.path, component: () => import('./ContractScreen.vue') },
  { path: ways.markets.newCoins.path, component: () => import('./ListingsScreen.vue') },
] satisfies RouteRecordRaw[]
