import type { RouteRecordRaw } from 'vue-router'

const areas = import.meta.glob<RouteRecordRaw[]>('../*/routes.ts', { eager: true, import: 'default' })

export const routeTable: RouteRecordRaw[] = [
  { path: '/', component: () => import('./LoadingScreen.vue') },
  ...Object.values(areas).flat(),
  { path: '/:rest(.*)*', component: () => import('./NotFoundScreen.vue') },
]
