import '@kit/styles/base.css'
import './page.css'
import { readSettings } from '@common/halves/settings'
import { expose, installPageScript } from '@kit/page'

/** The exchange's film for beginners, which lies in the object store with its first picture. */

installPageScript()
const video = document.querySelector('video')

if (video) {
  const { objectStore } = readSettings()
  video.poster = `${objectStore}tutorial.jpg`
  video.src = `${objectStore}tutorial.mp4`
  expose('pause', () => video.pause())
}
