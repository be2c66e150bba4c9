import QRCode from 'qrcode'

/** The modules of a QR code as an SVG path in a square of `size` units. */
export function drawCode(text: string): { size: number; dots: string } {
  const { modules } = QRCode.create(text, { errorCorrectionLevel: 'M' })
  const { size } = modules
  const dots = Array.from(modules.data)
    .flatMap((isDark, place) => (isDark ? [`M${place % size} ${Math.floor(place / size)}h1v1h-1z`] : []))
    .join('')
  return { size, dots }
}
