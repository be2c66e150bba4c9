import { getQueryString } from '@common/addresses'
import { format } from '@common/dates'
import { uuid } from '@common/ids'
import { fillTemplate, formatTemplate } from '@common/templates'
import { browserInfo, getSystem } from './browser'

/** Small questions about the page, its browser and its texts, under one roof. */
export const Helper = {
  getSystem,
  browserInfo,
  uuid,
  formatTemplate,
  fillTemplate,
  getQueryString: queryValue,
  isApp: () => Number(queryValue('fromApp')) === 1,
  SecondsTommss,
  getCurDateWeek,
  visibilityChange,
  arrayBufferToStr,
  strToArrayBuffer,
  deviceGPUInfo,
  nonAccentVietnamese,
  numFormatter,
  changeURLParam,
  getSystemLanguage: () => (/Hans|^zh-CN$/.test(navigator.language) ? 'zh_CN' : 'en_US'),
}

/** A parameter of the address, or of the route in its fragment. */
function queryValue(name: string): string | null {
  return getQueryString(name) ?? getQueryString(name, 'hash')
}

/** Minutes and seconds; hours count as minutes. */
function SecondsTommss(seconds: number | string): string {
  const whole = Math.trunc(Number(seconds))
  return [Math.floor(whole / 60), whole % 60].map((part) => String(part).padStart(2, '0')).join(':')
}

/** Monday and Sunday of this week. */
function getCurDateWeek() {
  const day = (offset: number) => {
    const date = new Date()
    date.setDate(date.getDate() - ((date.getDay() + 6) % 7) + offset)
    return format(date, 'yyyy-MM-dd')
  }
  return { startDate: day(0), endDate: day(6) }
}

function visibilityChange() {
  const prefix = ['', 'moz', 'ms', 'webkit'].find((name) => (name ? `${name}Hidden` : 'hidden') in document)
  if (prefix === undefined) return {}
  const named = (name: string) => (prefix ? prefix + name[0]?.toUpperCase() + name.slice(1) : name)
  return {
    hidden: named('hidden'),
    state: named('visibilityState'),
    visibilityChange: `${prefix}visibilitychange`,
  }
}

function readWith(start: (reader: FileReader) => void): Promise<ProgressEvent<FileReader>> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = (event) =>
      event.target?.result == null ? reject(new Error('read error')) : resolve(event)
    reader.onerror = () => reject(new Error('read error'))
    start(reader)
  })
}

/** Settles with the reader's event, whose target holds the text. */
function arrayBufferToStr(buffer: ArrayBuffer) {
  return readWith((reader) => reader.readAsText(new Blob([buffer]), 'utf-8'))
}

function strToArrayBuffer(text: string) {
  return readWith((reader) => reader.readAsArrayBuffer(new Blob([text])))
}

/** The graphics chip; empty when the browser keeps it to itself. */
function deviceGPUInfo(): string {
  const gl = document.createElement('canvas').getContext('webgl')
  const names = gl?.getExtension('WEBGL_debug_renderer_info')
  return names ? String(gl?.getParameter(names.UNMASKED_RENDERER_WEBGL) ?? '') : ''
}

/** Small letters without accents, for searches. */
function nonAccentVietnamese(text: string): string {
  return text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f\u02c6]/g, '')
    .replaceAll('đ', 'd')
    .normalize()
}

/** A number in its largest unit: 1234 with one decimal is "1.2K". */
function numFormatter(value: number, digits: number): string {
  const power = [6, 5, 4, 3, 2, 1].find((step) => value >= 1000 ** step) ?? 0
  return Number((value / 1000 ** power).toFixed(digits)) + (' KMGTPE'[power] ?? '').trim()
}

/** Sets a parameter of an address as it is given; an empty value takes it out. */
function changeURLParam(address: string, name: string, value?: string | number | null): string {
  const text = typeof value === 'string' ? value.trim() : value || ''
  const escaped = name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  const parameter = new RegExp(`([?&])(${escaped}=)[^&]*(&?)`, 'i')
  if (!text) {
    return address.replace(parameter, (_, joint: string, __, next: string) =>
      joint === '?' && next ? '?' : next,
    )
  }
  if (parameter.test(address))
    return address.replace(
      parameter,
      (_, joint: string, key: string, next: string) => joint + key + text + next,
    )
  const joint = !address.includes('?') ? '?' : address.endsWith('?') ? '' : '&'
  return `${address}${joint}${name}=${text}`
}
