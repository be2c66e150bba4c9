/*
 * Loads the tutorial and its poster from the object store and lets the native page pause it.
 */
import '@kit/styles/base.css'
import './page.css'
import { readSettings } from '@common/runtime/settings'
import { expose, installPageScript } from '@kit/page'

/** The exchange's tutorial video. */

installPageScript()
const video = document.querySelector('video')

if (video) {
  const { objectStore } = readSettings()
  // The name is appended directly, so `objectStore` has to end with a slash.
  video.poster = `${objectStore}tutorial.jpg`
  video.src = `${objectStore}tutorial.mp4`
  expose('pause', () => video.pause())
}
