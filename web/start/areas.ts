import type { RouteRecordRaw } from 'vue-router'

/** Each area of screens brings its own routes; their views are fetched when they are opened. */
const areas = import.meta.glob<RouteRecordRaw[]>('../*/routes.ts', { eager: true, import: 'default' })

export const routeTable: RouteRecordRaw[] = [
  { path: '/', component: () => import('./Waiting.vue') },
  ...Object.values(areas).flat(),
  { path: '/:rest(.*)*', component: () => import('./NoScreen.vue') },
]
