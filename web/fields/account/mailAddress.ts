/** At least 6 characters, without the signs that few mail services take. */
export const check_email = (text: string): boolean =>
  text.length >= 6 && /^[\w-]+(\.[\w-]+)*@[\w-]+(\.[\w-]+)+$/.test(text)
