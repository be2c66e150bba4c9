import '@kit/styles/base.css'
import './page.css'
import { expose, installPageScript, emitTitleEvent } from '@kit/page'

/** A video above the app. A tap outside closes it. */

installPageScript()
const frame = document.getElementById('frame')
const video = document.querySelector('video')

if (frame && video) {
  expose('init', (src: string, poster: string, height: string) => {
    video.src = src
    video.poster = poster
    frame.style.height = height
  })
  expose('play', () => void video.play().catch(() => {})) // autoplay may be blocked; the user can still tap
  expose('pause', () => video.pause())

  document.addEventListener('click', ({ target }) => {
    if (target instanceof Node && frame.contains(target)) return
    video.pause()
    emitTitleEvent('close')
  })
}
