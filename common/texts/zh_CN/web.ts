/*
 * Joins the general texts and those of the web frame into one flat object.
 */
import type * as en from '../en/web'
import { shared } from './shared'
import { frame } from './web/frame'

/**
 * Later spreads win: a key added to both would take its text from frame. At present they share
 * none.
 */
export const web: typeof en.web = {
  ...shared,
  ...frame,
}
