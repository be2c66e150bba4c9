import { expose, installPageScript, post, whenReady } from '@kit/page'
import { Client, type IStompSocket } from '@stomp/stompjs'
import { openSockJs } from './sockjs'

/** A market connection for a native page, which chooses the address and the topics. */

installPageScript()

let client: Client | undefined
let connection: IStompSocket | undefined

expose('connect', (endpoint: string) => {
  void client?.deactivate({ force: true })
  connection = undefined
  client = new Client({
    webSocketFactory: () => (connection = openSockJs(endpoint)),
    // The native page checks for a loss and reconnects.
    reconnectDelay: 0,
    onConnect: () => post({ action: 'connect' }),
  })
  client.activate()
})

expose('subscribe', (topic: string) => {
  if (client?.connected) client.subscribe(topic, ({ body }) => post({ action: 'recive', msg: body, topic }))
})

expose('checkSocket', () => {
  if (connection?.readyState === WebSocket.CLOSED) post({ action: 'closed' })
})

whenReady(() => post({ action: 'ready' }))
