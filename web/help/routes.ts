/*
 * Maps the paths of the help pages to their screens. The paths come from the shared `routes.help`,
 * whose entries also build links such as the one `useNewTicket` opens, so both change together.
 */
import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

/**
 * Each `import()` is a function, so a screen's code is loaded only when its route is first
 * visited.
 */
export default [
  { path: routes.help.centreOnWeb.path, component: () => import('./HelpScreen.vue') },
  { path: routes.help.articleOnWeb.path, component: () => import('./ArticleScreen.vue') },
  { path: routes.help.supportOnWeb.path, component: () => import('./SupportScreen.vue') },
  { path: routes.help.about.path, component: () => import('./about/AboutScreen.vue') },
  { path: routes.help.community.path, component: () => import('./CommunityScreen.vue') },
  { path: routes.help.tickets.path, component: () => import('./tickets/TicketsScreen.vue') },
  { path: routes.help.ticketForm.path, component: () => import('./tickets/NewTicketScreen.vue') },
  { path: routes.help.ticketSent.path, component: () => import('./tickets/SentScreen.vue') },
  { path: routes.help.ticket.path, component: () => import('./tickets/TicketScreen.vue') },
  { path: routes.help.ticketChat.path, component: () => import('./tickets/ReplyScreen.vue') },
] satisfies RouteRecordRaw[]
