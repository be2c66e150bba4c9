/*
 * Maps the ticket paths from `ways.help` to screens in this folder, each loaded on the first
 * visit, from the list to the reply form.
 */
import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: ways.help.tickets.path, component: () => import('./TicketsScreen.vue') },
  { path: ways.help.ticketForm.path, component: () => import('./NewTicketScreen.vue') },
  { path: ways.help.ticketSent.path, component: () => import('./SentScreen.vue') },
  { path: ways.help.ticket.path, component: () => import('./TicketScreen.vue') },
  { path: ways.help.ticketChat.path, component: () => import('./ReplyScreen.vue') },
] satisfies RouteRecordRaw[]
