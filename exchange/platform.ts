import { json } from '@common/backend/endpoint'
import { platform } from '@common/backend/platform'
import type { Frame } from './frame'

/** The platform back end, and the small services that share its address. */
export function platformArea(frame: Frame, { country = 'CN' }: { country?: string }) {
  frame.answer(platform.lumoConfig, () => JSON.stringify({ appStatus: true, googleStatus: true }))
  frame.answer(json('/api/network'), () => undefined)
  frame.plain('/IPCountry', () => ({ type: 'text/plain', body: country }))
  frame.plain('/objects/base.json', () => ({ type: 'application/json', body: '{"defi":{}}' }))
}
