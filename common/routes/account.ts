import { native, oneOf, optional, web } from './way'

/** The member's own pages and his settings. */
export const account = {
  home: native('/pages/personal/member'),
  details: native('/pages/personal/account'),
  shortcuts: native('/pages/personal/service', { edit: optional(oneOf('', '1')) }),
  lines: native('/pages/personal/network'),
  /** All, those of trading (1), or language, currency and looks (2). */
  settings: web('/setup', { type: optional(oneOf('', '1', '2')) }),
}
