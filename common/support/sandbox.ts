import type { ChatEvent, ChatOptions } from './chat'
import { introduction } from './introduction'
import type { Command } from './service'

/**
 * Runs the script of the chat service in a frame that the browser takes for another site: there it finds no session.
 * `ChatFrame.vue` is the other end.
 */
const notify = (event: ChatEvent) => parent.postMessage(event, location.origin)

addEventListener('message', ({ source, data }: MessageEvent<ChatOptions>) => {
  if (source === parent && parent !== window) open(data)
})

function open({ script: address, ...options }: ChatOptions): void {
  const waiting: Command[] = [
    ...introduction(options),
    ['hideButton'],
    ['onVisibility', (state) => notify(state === 'visible' ? 'shown' : 'closed')],
    ['start'],
    ['onReady', () => window.supportChat?.('show')],
  ]
  window.supportChat = Object.assign((...command: Command) => void waiting.push(command), { waiting })

  const script = document.createElement('script')
  script.async = true
  script.src = address
  script.onerror = () => notify('lost')
  document.head.append(script)
}
