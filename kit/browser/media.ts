import type { Media } from '../phone'

/** Some phones can't draw larger pictures. */
const maxPixels = 4096 * 4096

export const browserMedia: Media = {
  pickPicture: () => pick('image/*'),
  pickVideo: () => pick('video/*'),
  recordVideo: () => pick('video/*', 'user'),
  compressPicture,
  async savePicture(address, name) {
    const link = document.createElement('a')
    link.href = address
    link.download = name
    link.click()
    return true
  },
  scanCode: async () => (await import('./scanner')).scanCode(),
  askForCamera,
  play: (sound) => void new Audio(sound).play().catch(() => {}), // the screen shows the same
}

/** Phones offer camera and album; with `capture` they open the camera at once. */
function pick(kind: string, capture = ''): Promise<File | undefined> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = kind
  if (capture) input.capture = capture
  input.hidden = true
  document.body.append(input) // otherwise some browsers discard it while the user chooses
  return new Promise((resolve) => {
    const end = () => {
      resolve(input.files?.[0])
      input.remove()
    }
    input.onchange = end
    input.oncancel = end
    input.click()
  })
}

async function compressPicture(picture: File, quality: number): Promise<File> {
  const bitmap = await createImageBitmap(picture)
  const { width, height } = bitmap
  const scale = Math.min(1, Math.sqrt(maxPixels / (width * height)))
  const canvas = document.createElement('canvas')
  canvas.width = Math.floor(width * scale)
  canvas.height = Math.floor(height * scale)
  const context = canvas.getContext('2d')
  if (context) {
    context.fillStyle = '#fff' // JPEG has no transparency
    context.fillRect(0, 0, canvas.width, canvas.height)
    context.drawImage(bitmap, 0, 0, canvas.width, canvas.height)
  }
  bitmap.close()
  const blob = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, 'image/jpeg', quality / 100),
  )
  if (!blob) throw new Error('this picture can not be compressed')
  return new File([blob], picture.name.replace(/\.[^.]*$/, '') + '.jpg', { type: blob.type })
}

async function askForCamera(): Promise<boolean> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true })
    for (const track of stream.getTracks()) track.stop()
    return true
  } catch (failure) {
    // A missing camera isn't a denied permission: the screen that needs one shows that it is missing.
    return !(failure instanceof DOMException && failure.name === 'NotAllowedError')
  }
}
