import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import './page.css'
import { installPageScript, report, whenReady } from '@kit/page'
import { receive } from '../received'

/** A banner that tells of an order with another member. Strangers write its texts, so they are only ever shown. */

interface Banner {
  btnTxt: string
  /** Names the cross for those who can't see it. */
  closeTxt: string
  content: string
  nickName: string
  /** 1 green, 2 red. */
  direction: number
  directionName: string
  /** 2: with the name of the ad. */
  type: number
}

/** So far up, in pixels, a finger takes the banner away. */
const away = 70
/** One that has begun near the top of the screen can only go as far as there. */
const edge = 12

installPageScript()
const find = (id: string) => document.getElementById(id) ?? document.body
const write = (id: string, text: string) => void (find(id).textContent = text)

receive('setData', ({ btnTxt, closeTxt, content, nickName, direction, directionName, type }: Banner) => {
  write('avatar', [...nickName].slice(0, 1).join(''))
  write('name', nickName)
  write('content', content)
  write('todo', btnTxt)
  find('close').ariaLabel = closeTxt
  write('tag', directionName)
  find('tag').hidden = type !== 2
  find('tag').className = direction === 1 ? 'green' : 'red'
})

find('todo').onclick = () => report('todo')
find('close').onclick = () => report('close')

let start = 0
addEventListener('touchstart', ({ touches }) => void (start = touches[0]?.clientY ?? 0), { passive: true })
addEventListener(
  'touchmove',
  ({ touches }) => {
    const height = touches[0]?.clientY ?? 0
    const isAtEdge = height < edge && start > 2 * edge
    if (start - height <= away && !isAtEdge) return
    start = -Infinity
    report('close')
  },
  { passive: true },
)

whenReady(() => report('message'))
