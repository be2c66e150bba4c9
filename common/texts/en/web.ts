/*
 * Merges groups of English texts into one flat table, with verifyP kept as a nested entry.
 */
import { shared } from './shared'
import { codes } from './web/codes'
import { entrance } from './web/entrance'
import { frame } from './web/frame'
import { passwords } from './web/passwords'
import { settings } from './web/settings'
import { verifyP } from './web/verifyP'

/**
 * A later spread wins where two groups share a key.
 */
export const web = {
  ...shared,
  ...frame,
  ...codes,
  ...entrance,
  ...passwords,
  ...settings,
  verifyP,
}
