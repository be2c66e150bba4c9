import { cleanText } from '@common/texts/cleanInput'
import { phone } from '@kit'

/** Resolves with undefined if the user cancels. */
export async function scanText(): Promise<string | undefined> {
  const text = await phone.media.scanCode()
  return text && cleanText(text)
}
