import { cleanText } from '@common/texts/cleanInput'
import { phone } from '@kit'

/** The text in a code that the user holds before the camera; nothing when he has left it. */
export async function scannedText(): Promise<string | undefined> {
  const text = await phone.media.scanCode()
  return text && cleanText(text)
}
