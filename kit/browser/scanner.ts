/*
 * Scans a QR code in a modal dialog, from the camera or from a chosen picture. `scanCode` first
 * picks a detector class and builds the dialog, then waits for one promise that the close button,
 * the dialog's close event, the file input and the camera loop can all resolve. The first of them
 * wins. Only then is the camera stopped and the dialog removed. The result is undefined when the
 * user leaves without a code.
 */
import './scanner.css'
import { wording } from '../screen/wording'

interface Detector {
  detect(source: ImageBitmapSource): Promise<{ rawValue: string }[]>
}

type DetectorClass = new (options: { formats: 'qr_code'[] }) => Detector

/** The browser's own detector supports no formats on phones without the system services that it needs. */
export async function findDetector(): Promise<DetectorClass> {
  const native: (DetectorClass & { getSupportedFormats(): Promise<string[]> }) | undefined = Reflect.get(
    window,
    'BarcodeDetector',
  )
  // With no native detector `formats` is undefined, and after a failed query it is empty; both
  // lead to the bundled module, which is imported only then.
  const formats = await native?.getSupportedFormats().catch((): string[] => [])
  return native && formats?.includes('qr_code') ? native : (await import('./codes')).BarcodeDetector
}

const scanIntervalMs = 150

const markup = `
  <video muted playsinline></video>
  <i></i>
  <button type="button">
    <svg viewBox="0 0 24 24" width="24" height="24"><path d="m6 6 12 12M18 6 6 18" /></svg>
  </button>
  <label>
    <svg viewBox="0 0 24 24" width="24" height="24">
      <path d="M4 5h16v14H4zM4 16l5-5 4 4 2-2 5 5M15.5 9h.1" />
    </svg>
    <input type="file" accept="image/*" />
  </label>`

export async function scanCode(): Promise<string | undefined> {
  const Detector = await findDetector()
  const detector = new Detector({ formats: ['qr_code'] })
  // A failed detection counts as no code, so the scan loop goes on.
  const readCode = async (source: ImageBitmapSource) =>
    (await detector.detect(source).catch(() => []))[0]?.rawValue

  const dialog = document.createElement('dialog')
  dialog.className = 'kit-scanner'
  dialog.innerHTML = markup
  dialog.autofocus = true // focuses the dialog itself, not its first button
  const [video, close, file] = [
    dialog.querySelector('video'),
    dialog.querySelector('button'),
    dialog.querySelector('input'),
  ]
  if (!video || !close || !file) return undefined
  close.setAttribute('aria-label', wording().back)
  document.body.append(dialog)
  dialog.showModal()

  let stream: MediaStream | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  const text = await new Promise<string | undefined>((resolve) => {
    close.onclick = () => resolve(undefined)
    dialog.onclose = () => resolve(undefined)
    dialog.onkeydown = (event) => {
      event.stopPropagation() // the back button and the Escape key only close this dialog
      if (event.key === 'Escape') dialog.close()
    }
    file.onchange = async () => {
      const found = file.files?.[0] && (await readCode(file.files[0]))
      // Clearing the input lets the user pick the same picture again, which would otherwise raise
      // no change event.
      if (found) resolve(found)
      else file.value = ''
    }
    const scan = async () => {
      // The video has a frame from `readyState` 2 on. The next scan is scheduled only after this
      // one ends, so slow detections don't overlap.
      const found = video.readyState >= 2 ? await readCode(video) : undefined
      if (found) resolve(found)
      else timer = setTimeout(scan, scanIntervalMs)
    }
    void openCamera().then((opened) => {
      if (!opened) return
      // The user may leave before answering the camera prompt. The cleanup below has already run
      // then, so the late stream is stopped here.
      if (!dialog.isConnected) return stopCamera(opened)
      stream = opened
      video.srcObject = opened
      void video.play().then(scan, () => {})
    })
  })
  clearTimeout(timer)
  if (stream) stopCamera(stream)
  dialog.remove()
  return text
}

const openCamera = () =>
  navigator.mediaDevices?.getUserMedia({ video: { facingMode: 'environment' } }).catch(() => undefined) ??
  Promise.resolve(undefined)

const stopCamera = (stream: MediaStream) => stream.getTracks().forEach((track) => track.stop())
