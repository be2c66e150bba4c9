import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: ways.markets.quoteOnWeb.path, component: () => import('./QuoteScreen.vue') },
  { path: ways.markets.contractTerms.path, component: () => import('./ContractScreen.vue') },
  { path: ways.markets.newCoins.path, component: () => import('./ListingsScreen.vue') },
] satisfies RouteRecordRaw[]
