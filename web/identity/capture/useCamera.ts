/*
 * Runs the phone's rear camera in a video element and takes photos of what the member sees there.
 * `start` and `stop` own the stream, and `state` tells whether a photo is possible. A camera that
 * ended in the background is started again when the page becomes visible.
 */
import { onBeforeUnmount, onMounted, type Ref, shallowRef } from 'vue'
import { crop } from './crop'

/** A higher resolution doesn't make documents easier to read. */
const constraints: MediaTrackConstraints = { facingMode: 'environment', width: { ideal: 1920 } }

export function useCamera(view: Readonly<Ref<HTMLVideoElement | null>>) {
  const state = shallowRef<'off' | 'on' | 'missing'>('off')
  let stream: MediaStream | undefined
  let isClosed = false

  async function start(): Promise<void> {
    stop()
    try {
      const opened = await navigator.mediaDevices.getUserMedia({ video: constraints })
      // Assigned before the check below, because `stop` releases only the stream it finds here.
      // The view may have closed while the member was asked for permission.
      stream = opened
      if (isClosed || !view.value) return stop()
      view.value.srcObject = opened
      await view.value.play()
      state.value = 'on'
    } catch {
      // Reached when access is refused, there is no camera or playing fails. `stop` sets the state
      // to 'off', so 'missing' has to follow it.
      stop()
      state.value = 'missing'
    }
  }

  function stop(): void {
    for (const track of stream?.getTracks() ?? []) track.stop()
    stream = undefined
    state.value = 'off'
  }

  /** The visible part, at twice its size on the screen. */
  async function takePhoto(): Promise<File | undefined> {
    const video = view.value
    if (!video || state.value !== 'on') return undefined
    const { clientWidth, clientHeight, videoWidth, videoHeight } = video
    const canvas = document.createElement('canvas')
    canvas.width = clientWidth * 2
    canvas.height = clientHeight * 2
    // The canvas serves as the frame, as it has the view's proportions. A view of 320 by 200 gives
    // a canvas of 640 by 400, and a video of 720 by 1280 is cropped to 720 by 450.
    const { x, y, width, height } = crop({ width: videoWidth, height: videoHeight }, canvas)
    canvas.getContext('2d')?.drawImage(video, x, y, width, height, 0, 0, canvas.width, canvas.height)
    const photo = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.9))
    return photo ? new File([photo], 'photo.jpg', { type: photo.type }) : undefined
  }

  /** Phones stop the camera of an app in the background. */
  function resume(): void {
    // Undefined without a stream, so a camera that was stopped on purpose stays off.
    const hasEnded = stream?.getTracks().some(({ readyState }) => readyState === 'ended')
    if (document.visibilityState === 'visible' && hasEnded) void start()
  }
  onMounted(() => document.addEventListener('visibilitychange', resume))
  onBeforeUnmount(() => {
    isClosed = true
    stop()
    document.removeEventListener('visibilitychange', resume)
  })

  return { state, start, stop, takePhoto }
}
