/*
 * Names and draws the pictures of the payment pages: icons of pay types, codes to scan and
 * receipts. The naming functions give the paths that the handler later takes apart to draw the
 * picture on request, so nothing is stored and both must agree on the form of a path.
 */
import type { PayType } from '@common/records/c2c/paymentMethods'
import type { ExchangeContext, PlainResponse } from '../core/context'
import { drawCode } from '../platform/codePicture'

/**
 * Relative, so that an object store can be put in front. The pattern in servePictures repeats this
 * folder.
 */
const folder = 'pay/'

export const payTypeIcon = (payType: PayType, objectStore: string) => `${objectStore}${folder}${payType}.svg`
export const paymentCodePicture = (name: string) => `${folder}scan/${name}.svg`
export const receiptPicture = (sum: string) => `${folder}receipt/${sum}.svg`
/** Members' pictures have absolute addresses; those of bots are relative to the object store. */
export const absoluteUrl = (picture = '', objectStore: string) =>
  !picture || /^https?:\/\//.test(picture) ? picture : `${objectStore}${picture}`

const icons: Record<string, [colour: string, shape: string]> = {
  1: ['#f0a23b', 'M5 9h22v14H5zM5 13h22M9 19h5'],
  2: ['#2aae67', 'M16 7c6 0 10 4 10 8s-4 8-10 8l-5 3 1-4c-4-1-6-4-6-7 0-4 4-8 10-8z'],
  3: ['#2f7de1', 'M8 12h16M16 8v4M11 16h10c-1 4-5 8-11 8M12 18c3 1 8 3 13 6'],
}

export function servePictures(platform: ExchangeContext): void {
  platform.plain(`/objects/${folder}`, (path): PlainResponse => {
    // The middle folder is optional: pay/scan/3-7.svg gives "scan" and "3-7", while pay/2.svg
    // gives an empty kind and "2", which leads to an icon.
    const [, kind = '', name = ''] = /\/pay\/(?:(\w+)\/)?([\w.-]+)\.svg$/.exec(path) ?? []
    const body =
      kind === 'scan' ? drawPaymentCode(name) : kind === 'receipt' ? drawReceipt(name) : drawIcon(name)
    // What is drawn depends on the path alone, so a picture never changes.
    return body
      ? { type: 'image/svg+xml', body, isImmutable: true }
      : { type: 'text/plain', body: 'Not found', status: 404 }
  })
}

/**
 * Returns undefined for a name such as 4, which has no icon; the handler then answers 404.
 */
function drawIcon(name: string): string | undefined {
  const [colour, shape] = icons[name] ?? []
  return (
    colour &&
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><rect width="32" height="32" rx="8" fill="${colour}"/>` +
      `<path d="${shape}" fill="none" stroke="#fff" stroke-width="2" stroke-linejoin="round" stroke-linecap="round"/></svg>`
  )
}

/**
 * Leaves a margin of 4 units on each side: a code of size 25 gets a view of 33 units, from -4 to
 * 29.
 */
function drawPaymentCode(name: string): string {
  const { size, dots } = drawCode(`practice-pay:${name}`)
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-4 -4 ${size + 8} ${size + 8}" width="600" height="600" shape-rendering="crispEdges">` +
    `<path fill="#fff" d="M-4-4h${size + 8}v${size + 8}h-${size + 8}z"/><path d="${dots}"/></svg>`
  )
}

const drawReceipt = (sum: string) =>
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 420" width="600" height="840" font-family="system-ui,sans-serif" text-anchor="middle">' +
  '<path fill="#f4f6fa" d="M0 0h300v420H0z"/><path fill="#fff" d="M24 60h252v300H24z"/>' +
  '<circle cx="150" cy="126" r="26" fill="#2aae67"/><path d="m138 126 9 9 16-18" fill="none" stroke="#fff" stroke-width="4"/>' +
  `<text x="150" y="200" font-size="30" font-weight="600">¥ ${sum}</text>` +
  '<path d="M48 236h204M48 272h150M48 308h178" stroke="#dde2ec" stroke-width="10"/></svg>'
