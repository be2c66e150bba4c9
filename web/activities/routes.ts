import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

const { home, coupons, boxes, awards } = ways.activities

export default [
  { path: home.path, component: () => import('./welfare/WelfareScreen.vue') },
  { path: coupons.path, component: () => import('./coupons/CouponsScreen.vue') },
  { path: boxes.path, component: () => import('./boxes/BoxesScreen.vue') },
  { path: awards.path, component: () => import('./awards/AwardsScreen.vue') },
] satisfies RouteRecordRaw[]
