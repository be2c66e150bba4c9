import '@kit/styles/base.css'
import './page.css'
import { expose, installPageScript, report } from '@kit/page'

/** A video over the app. A tap beside it closes it. */

installPageScript()
const frame = document.getElementById('frame')
const video = document.querySelector('video')

if (frame && video) {
  expose('init', (src: string, poster: string, height: string) => {
    video.src = src
    video.poster = poster
    frame.style.height = height
  })
  expose('play', () => void video.play().catch(() => {})) // the user's own tap always works
  expose('pause', () => video.pause())

  document.addEventListener('click', ({ target }) => {
    if (target instanceof Node && frame.contains(target)) return
    video.pause()
    report('close')
  })
}
