/** What holds the parts of an emoji together stands in the first group, and stays. */
const unseen =
  /(?<=\p{Extended_Pictographic}[\ufe0f\p{Emoji_Modifier}]*)(\ufe0f|\u200d(?=\p{Extended_Pictographic}))|[\p{Default_Ignorable_Code_Point}\p{Cc}\u2800]/gu

/**
 * A name or a number as others read it. Signs that turn the direction of text, and letters that nobody sees, would make two
 * different ones look the same.
 */
export const plainText = (text = ''): string =>
  text.normalize('NFKC').replace(/\s+/g, ' ').replace(unseen, '$1').trim()
