import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import './page.css'
import { installPageScript, emitTitleEvent, whenReady } from '@kit/page'
import { exposeForJson } from '../exposeForJson'

/** A banner about a C2C order. Other members write its texts, so they are never inserted as markup. */

interface Banner {
  btnTxt: string
  /** The close button's name for screen readers. */
  closeTxt: string
  content: string
  nickName: string
  /** 1 green, 2 red. */
  direction: number
  directionName: string
  /** With type 2 the banner shows `directionName`. */
  type: number
}

const dismissPx = 70
/** Reaching the top of the screen dismisses it too: a swipe that begins near it has no room. */
const edgePx = 12

installPageScript()
const findElement = (id: string) => document.getElementById(id) ?? document.body
const setText = (id: string, text: string) => void (findElement(id).textContent = text)

exposeForJson(
  'setData',
  ({ btnTxt, closeTxt, content, nickName, direction, directionName, type }: Banner) => {
    setText('avatar', [...nickName].slice(0, 1).join(''))
    setText('name', nickName)
    setText('content', content)
    setText('todo', btnTxt)
    findElement('close').ariaLabel = closeTxt
    setText('tag', directionName)
    findElement('tag').hidden = type !== 2
    findElement('tag').className = direction === 1 ? 'green' : 'red'
  },
)

findElement('todo').onclick = () => emitTitleEvent('todo')
findElement('close').onclick = () => emitTitleEvent('close')

let startY = 0
addEventListener('touchstart', ({ touches }) => void (startY = touches[0]?.clientY ?? 0), { passive: true })
addEventListener(
  'touchmove',
  ({ touches }) => {
    const touchY = touches[0]?.clientY ?? 0
    const isAtEdge = touchY < edgePx && startY > 2 * edgePx
    if (startY - touchY <= dismissPx && !isAtEdge) return
    startY = -Infinity
    emitTitleEvent('close')
  },
  { passive: true },
)

whenReady(() => emitTitleEvent('message'))
