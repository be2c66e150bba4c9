/** The first group are the joiners inside an emoji, which stay. */
const invisible =
  /(?<=\p{Extended_Pictographic}[\ufe0f\p{Emoji_Modifier}]*)(\ufe0f|\u200d(?=\p{Extended_Pictographic}))|[\p{Default_Ignorable_Code_Point}\u2800]|(?!\s)\p{Cc}/gu

/**
 * Removes invisible characters from a typed, pasted or scanned text, so that texts that look the same are equal. Contacts add
 * direction marks to phone numbers, for example, and websites add zero-width spaces to addresses.
 */
export const cleanText = (text: string): string => text.replace(invisible, '$1')

/** Removes invisible characters and line breaks, with one space between words. */
export const cleanLine = (text: string): string => cleanText(text).replace(/\s+/g, ' ').trim()

/** Converts full-width and Arabic digits, points and commas to ASCII. */
export const normalizeDigits = (text: string): string =>
  cleanText(text)
    .replace(/[\uff01-\uff5e]/g, (char) => String.fromCharCode(char.charCodeAt(0) - 0xfee0))
    .replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) % 16))
    .replace(/[\u3002\uff61\u066b]/g, '.')
    .replace(/\u2212/g, '-')
