/*
 * Asks for the camera, scans a code and decides where its text leads. Payment codes are tried
 * first, then activity links; anything else gets the error toast.
 */
import { routes } from '@common/routes'
import { readPaymentCode } from '@common/money/paymentCode'
import { readSettings } from '@common/runtime/settings'
import { alert, bus, pages, phone, toast } from '@kit'
import { useTexts } from '../../session/i18n'
import { scanText } from '../../views/scanText'

/** Shown in every language. */
const unreadableText = 'QRCode Error'

export async function scanCode(): Promise<void> {
  if (!(await phone.media.askForCamera())) return void alert({ text: useTexts().value.cameraRefused })
  const text = await scanText()
  // Undefined means that nothing was scanned, and ends quietly.
  if (text !== undefined) openCode(text)
}

function openCode(text: string): void {
  // Guests are asked to log in there.
  if (readPaymentCode(text, readSettings().paySignKey)) return bus.emit('payment_scanned', text)
  if (!text.includes('activity')) return toast(unreadableText)
  // Without a question mark the second part is undefined, which gives empty fields and so the
  // toast. One of the two fields is enough.
  const fields = new URLSearchParams(text.split('?')[1])
  const [id, password] = [fields.get('id') ?? '', fields.get('password') ?? '']
  if (id || password) pages.open(routes.activities.home({ id, password }))
  else toast(unreadableText)
}
