import { getQueryString } from '../texts/addresses'

export const getSystemLanguage = () => (/Hans|^zh-CN$/.test(navigator.language) ? 'zh_CN' : 'en_US')

/** Returns the name of the graphics chip, or an empty text if the browser hides it. */
export function deviceGPUInfo(): string {
  const gl = document.createElement('canvas').getContext('webgl')
  const extension = gl?.getExtension('WEBGL_debug_renderer_info')
  return extension ? String(gl?.getParameter(extension.UNMASKED_RENDERER_WEBGL) ?? '') : ''
}

/** Returns this browser's names for the properties and the event of page visibility. */
export function visibilityChange() {
  const prefix = ['', 'moz', 'ms', 'webkit'].find((name) => (name ? `${name}Hidden` : 'hidden') in document)
  if (prefix === undefined) return {}
  const addPrefix = (name: string) => (prefix ? prefix + name[0]?.toUpperCase() + name.slice(1) : name)
  return {
    hidden: addPrefix('hidden'),
    state: addPrefix('visibilityState'),
    visibilityChange: `${prefix}visibilitychange`,
  }
}

const readPageParameter = (name: string): string | null =>
  getQueryString(name) ?? getQueryString(name, 'hash')

export const isApp = () => Number(readPageParameter('fromApp')) === 1
