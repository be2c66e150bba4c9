import { shared } from './shared'
import { frame } from './web/frame'

export const web = {
  ...shared,
  ...frame,
}
