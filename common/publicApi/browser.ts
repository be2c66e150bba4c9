import { getQueryString } from '../texts/addresses'

export const getSystemLanguage = () => (/Hans|^zh-CN$/.test(navigator.language) ? 'zh_CN' : 'en_US')

/** The graphics chip; empty when the browser keeps it to itself. */
export function deviceGPUInfo(): string {
  const gl = document.createElement('canvas').getContext('webgl')
  const names = gl?.getExtension('WEBGL_debug_renderer_info')
  return names ? String(gl?.getParameter(names.UNMASKED_RENDERER_WEBGL) ?? '') : ''
}

/** How this browser calls what tells whether a page is seen. */
export function visibilityChange() {
  const prefix = ['', 'moz', 'ms', 'webkit'].find((name) => (name ? `${name}Hidden` : 'hidden') in document)
  if (prefix === undefined) return {}
  const named = (name: string) => (prefix ? prefix + name[0]?.toUpperCase() + name.slice(1) : name)
  return {
    hidden: named('hidden'),
    state: named('visibilityState'),
    visibilityChange: `${prefix}visibilitychange`,
  }
}

/** A value of the page's own address, or of the route in its fragment. */
const pageValue = (name: string): string | null => getQueryString(name) ?? getQueryString(name, 'hash')

/** Pages that the app has opened say so. */
export const isApp = () => Number(pageValue('fromApp')) === 1
