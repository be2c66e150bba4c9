/** What holds the parts of an emoji together stands in the first group, and stays. */
const unseen =
  /(?<=\p{Extended_Pictographic}[\ufe0f\p{Emoji_Modifier}]*)(\ufe0f|\u200d(?=\p{Extended_Pictographic}))|[\p{Default_Ignorable_Code_Point}\u2800]|(?!\s)\p{Cc}/gu

/**
 * A typed, pasted or scanned text without what nobody sees. Contacts wrap phone numbers in marks that turn the direction of
 * writing, pages break addresses with joints that join nothing: two texts that look the same are the same afterwards.
 */
export const seenIn = (text: string): string => text.replace(unseen, '$1')

/** The same on one line, with one blank between its words. */
export const lineIn = (text: string): string => seenIn(text).replace(/\s+/g, ' ').trim()

/** The signs of other keyboards as those of this one: full-width and Arabic digits, points and commas. */
export const plainSigns = (text: string): string =>
  seenIn(text)
    .replace(/[\uff01-\uff5e]/g, (sign) => String.fromCharCode(sign.charCodeAt(0) - 0xfee0))
    .replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) % 16))
    .replace(/[\u3002\uff61\u066b]/g, '.')
    .replace(/\u2212/g, '-')
