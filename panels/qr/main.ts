import '@kit/styles/base.css'
import './page.css'
import { expose, installPageScript, post, whenReady } from '@kit/page'
import { toDataURL } from 'qrcode'

/** Draws QR codes for native pages and hands each back as a picture. */

/** In pixels; on the page it is smaller, so that it stays sharp on every screen and on a poster. */
const size = 512
const pause = 500

installPageScript()
const code = document.querySelector('img')

expose('createQRCode', async (text: string) => {
  const img = await toDataURL(text, {
    width: size,
    margin: 0,
    errorCorrectionLevel: 'H',
    color: { dark: '#000000', light: '#ffffff' },
  })
  if (code) code.src = img
  setTimeout(() => post({ action: 'qrCode', img }), pause)
})
whenReady(() => post({ action: 'message' }))
