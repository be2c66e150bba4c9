/*
 * Joins two groups of texts into one flat table.
 */
import { packets } from './activity/packets'
import { rewards } from './activity/rewards'

/**
 * On a shared key, packets replaces rewards.
 */
export const activity = { ...rewards, ...packets }
