import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'
import tickets from './tickets/routes'

export default [
  ...tickets,
  { path: ways.help.centreOnWeb.path, component: () => import('./HelpScreen.vue') },
  { path: ways.help.articleOnWeb.path, component: () => import('./ArticleScreen.vue') },
  { path: ways.help.supportOnWeb.path, component: () => import('./SupportScreen.vue') },
  { path: ways.help.about.path, component: () => import('./about/AboutScreen.vue') },
  { path: ways.help.community.path, component: () => import('./CommunityScreen.vue') },
] satisfies RouteRecordRaw[]
