import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: ways.help.centreOnWeb.path, component: () => import('./HelpScreen.vue') },
  { path: ways.help.articleOnWeb.path, component: () => import('./ArticleScreen.vue') },
  { path: ways.help.supportOnWeb.path, component: () => import('./SupportScreen.vue') },
  { path: ways.help.about.path, component: () => import('./about/AboutScreen.vue') },
  { path: ways.help.community.path, component: () => import('./CommunityScreen.vue') },
  { path: ways.help.tickets.path, component: () => import('./tickets/TicketsScreen.vue') },
  { path: ways.help.ticketForm.path, component: () => import('./tickets/NewTicketScreen.vue') },
  { path: ways.help.ticketSent.path, component: () => import('./tickets/SentScreen.vue') },
  { path: ways.help.ticket.path, component: () => import('./tickets/TicketScreen.vue') },
  { path: ways.help.ticketChat.path, component: () => import('./tickets/ReplyScreen.vue') },
] satisfies RouteRecordRaw[]
