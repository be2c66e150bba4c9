import { ways } from '@common/ways'
import { alert, pages, phone, toast } from '@kit'
import { useTexts } from '../../session/i18n'
import { startPayment } from '../payments/startPayment'

/** The system's own text, in every language. */
const unreadable = 'QRCode Error'

/** Has the user scan a code and goes where it leads: to a red packet, or to a merchant's order. */
export async function scanCode(): Promise<void> {
  if (!(await phone.media.askForCamera())) return void alert({ text: useTexts().value.cameraRefused })
  const text = await phone.media.scanCode()
  if (text !== undefined) await follow(text)
}

export async function follow(text: string): Promise<void> {
  if (!text.includes('activity')) return startPayment(text, unreadable)
  const fields = new URLSearchParams(text.split('?')[1])
  const [id, password] = [fields.get('id') ?? '', fields.get('password') ?? '']
  if (id || password) pages.open(ways.activities.home({ id, password }))
  else toast(unreadable)
}
