/*
 * Builds the addresses of three web pages, all opened through `webHost`.
 */
import { text, web } from './route'

export const earn = {
  products: web('/financial/index'),
  subscribe: web('/financial/apply', { id: text }),
  holding: web('/financial/detail', { orderId: text }),
}
