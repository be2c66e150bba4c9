import type { News, Order } from './chat'
import { introduction } from './introduction'
import type { Command } from './service'

/**
 * Runs the script of the chat service in a frame that the browser takes for another site: there it finds no session.
 * `ChatFrame.vue` is the other end.
 */
const tell = (news: News) => parent.postMessage(news, location.origin)

addEventListener('message', ({ source, data }: MessageEvent<Order>) => {
  if (source === parent && parent !== window) open(data)
})

function open({ script: address, ...order }: Order): void {
  const waiting: Command[] = [
    ...introduction(order),
    ['hideButton'],
    ['onVisibility', (state) => tell(state === 'visible' ? 'shown' : 'closed')],
    ['start'],
    ['onReady', () => window.supportChat?.('show')],
  ]
  window.supportChat = Object.assign((...command: Command) => void waiting.push(command), { waiting })

  const script = document.createElement('script')
  script.async = true
  script.src = address
  script.onerror = () => tell('lost')
  document.head.append(script)
}
