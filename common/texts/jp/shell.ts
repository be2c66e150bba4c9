import type * as en from '../en/shell'
import { core } from './core'
import { promotion } from './promotion'
import { service } from './service'
import { shared } from './shared'

export const shell: typeof en.shell = {
  ...shared,
  ...core,
  ...promotion,
  service,
}
