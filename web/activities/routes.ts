/*
 * Connects the paths of the activities to their screens. The paths come from the shared `routes`,
 * which other code also uses to build its links, so a path is changed there and not here.
 */
import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

const { home, coupons, boxes, awards, invite, inviteForFees } = routes.activities
const { redPackets, sendRedPacket, redPacket, redPacketRecords } = routes.activities

/**
 * Each screen is imported by a function, so its code loads when the route is first visited;
 * `satisfies` checks the entries against the router's type.
 */
export default [
  { path: home.path, component: () => import('./welfare/WelfareScreen.vue') },
  { path: coupons.path, component: () => import('./coupons/CouponsScreen.vue') },
  { path: boxes.path, component: () => import('./boxes/BoxesScreen.vue') },
  { path: awards.path, component: () => import('./awards/AwardsScreen.vue') },
  { path: invite.path, component: () => import('./invitations/GiftScreen.vue') },
  { path: inviteForFees.path, component: () => import('./invitations/InviteScreen.vue') },
  { path: redPackets.path, component: () => import('./packets/HomeScreen.vue') },
  { path: sendRedPacket.path, component: () => import('./packets/SendScreen.vue') },
  { path: redPacket.path, component: () => import('./packets/PacketScreen.vue') },
  { path: redPacketRecords.path, component: () => import('./packets/RecordsScreen.vue') },
] satisfies RouteRecordRaw[]
