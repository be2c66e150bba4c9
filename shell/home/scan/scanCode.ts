import { routes } from '@common/routes'
import { readPaymentCode } from '@common/money/paymentCode'
import { readSettings } from '@common/runtime/settings'
import { alert, bus, pages, phone, toast } from '@kit'
import { useTexts } from '../../session/i18n'
import { scannedText } from '../../views/scanned'

/** The system's own text, in every language. */
const unreadable = 'QRCode Error'

/** Has the user scan a code and goes where it leads: to a red packet, or to a merchant's order. */
export async function scanCode(): Promise<void> {
  if (!(await phone.media.askForCamera())) return void alert({ text: useTexts().value.cameraRefused })
  const text = await scannedText()
  if (text !== undefined) follow(text)
}

function follow(text: string): void {
  // A guest logs in on the way.
  if (readPaymentCode(text, readSettings().paySignKey)) return bus.emit('payment_scanned', text)
  if (!text.includes('activity')) return toast(unreadable)
  const fields = new URLSearchParams(text.split('?')[1])
  const [id, password] = [fields.get('id') ?? '', fields.get('password') ?? '']
  if (id || password) pages.open(routes.activities.home({ id, password }))
  else toast(unreadable)
}
