/** At least 6 characters, without characters that few mail services allow. */
export const check_email = (text: string): boolean =>
  text.length >= 6 && /^[\w-]+(\.[\w-]+)*@[\w-]+(\.[\w-]+)+$/.test(text)
