import { native, oneOf, optional, web } from './route'

export const account = {
  home: native('/pages/personal/member'),
  details: native('/pages/personal/account'),
  shortcuts: native('/pages/personal/service', { edit: optional(oneOf('', '1')) }),
  lines: native('/pages/personal/network'),
  /** `type` 1: trading; 2: language, currency and appearance; empty: all settings. */
  settings: web('/setup', { type: optional(oneOf('', '1', '2')) }),
}
