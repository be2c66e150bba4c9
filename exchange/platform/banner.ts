/*
 * Draws a banner as an SVG picture, put together as one string from two colours, a short sign and
 * two lines of text. The result depends on nothing but the banner and the language, so the same
 * request gives the same picture as long as the table behind it stays the same. All positions are
 * fixed and nothing is measured, so the wording has to fit the space it gets.
 */
import type { PlainResponse } from '../core/context'
import { inLanguage } from '../core/wording'
import type { Wording } from '../core/wording'

/**
 * Every text and colour goes into the markup unchanged. An "&" or "<" in one of them would have to
 * be escaped beforehand, or the picture is no longer valid XML.
 */
export interface Banner {
  /**
   * The background runs from the first colour on the left to the second on the right. The first
   * also colours the sign on its white disc, so it should be dark enough to be read there.
   */
  colours: [from: string, to: string]
  /** A few letters, such as a coin's code. */
  sign: string
  /**
   * SVG text doesn't wrap. From its start at 36 to the edge of the white disc at 550 (596 less the
   * radius of 46), a heading has 514 units in every language.
   */
  heading: Wording
  line: Wording
}

/**
 * Takes a banner with more fields than these as well, such as an advertisement with its link, and
 * leaves the others alone.
 */
export function drawBanner(
  { colours: [from, to], sign, heading, line }: Banner,
  language: string,
): PlainResponse {
  // Shared by heading and line; the sign has attributes of its own because it isn't white. The
  // picture brings no fonts along, so these names are looked for on the device that shows it, some
  // of them for Chinese characters.
  const text = 'font-family="-apple-system,Roboto,Noto Sans CJK SC,Noto Sans SC,sans-serif" fill="#fff"'
  // Without a width and height the picture fills whatever space it is given, in the proportions of
  // the viewBox. What is drawn later covers what came before, so the ground comes first and the
  // texts last. The y of a text is its baseline: the sign's 99 lies 11 below the middle of the
  // disc at 88, which centres capitals of size 30, about 21 units tall.
  return {
    type: 'image/svg+xml',
    isImmutable: true,
    body:
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 686 176">` +
      `<linearGradient id="ground"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>` +
      `<rect width="686" height="176" fill="url(#ground)"/>` +
      `<g fill="#fff" opacity=".12"><circle cx="596" cy="88" r="120"/><circle cx="596" cy="88" r="76"/></g>` +
      `<circle cx="596" cy="88" r="46" fill="#fff"/>` +
      `<text x="596" y="99" text-anchor="middle" font-family="sans-serif" font-weight="700" font-size="30" fill="${from}">${sign}</text>` +
      `<text x="36" y="78" ${text} font-weight="700" font-size="36">${inLanguage(heading, language)}</text>` +
      `<text x="36" y="122" ${text} font-size="25" opacity=".88">${inLanguage(line, language)}</text></svg>`,
  }
}
