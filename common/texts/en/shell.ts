/*
 * Joins the separate groups of texts into the one object that the shell reads, mostly as a flat
 * list of names.
 */
import { core } from './core'
import { promotion } from './promotion'
import { service } from './service'
import { shared } from './shared'

/**
 * With spreads a later group wins: a name in both shared and promotion would take the text of
 * promotion, and no error would point it out. The service texts stay under a name of their own, so
 * theirs can't collide with the flat ones.
 */
export const shell = {
  ...shared,
  ...core,
  ...promotion,
  service,
}
