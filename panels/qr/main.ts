import '@kit/styles/base.css'
import './page.css'
import { expose, installPageScript, post, whenReady } from '@kit/page'
import { toDataURL } from 'qrcode'

/** Draws QR codes for native pages and sends each one back as an image. */

/** Larger than on the page, so that it stays sharp on every screen and on a poster. */
const sizePx = 512
const resultDelayMs = 500

installPageScript()
const code = document.querySelector('img')

expose('createQRCode', async (text: string) => {
  const img = await toDataURL(text, {
    width: sizePx,
    margin: 0,
    errorCorrectionLevel: 'H',
    color: { dark: '#000000', light: '#ffffff' },
  })
  if (code) code.src = img
  setTimeout(() => post({ action: 'qrCode', img }), resultDelayMs)
})
whenReady(() => post({ action: 'message' }))
