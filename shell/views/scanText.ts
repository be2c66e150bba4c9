/*
 * Scans a code with the camera and cleans its text; an empty result is returned as it is.
 */
import { cleanText } from '@common/texts/cleanInput'
import { phone } from '@kit'

export async function scanText(): Promise<string | undefined> {
  const text = await phone.media.scanCode()
  return text && cleanText(text)
}
