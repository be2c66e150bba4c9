/*
 * Builds a phone out of plain objects in memory, so that tests run without a device or a network.
 * Each helper keeps its state in a closure and returns one object with two sides: the methods that
 * the app calls, and extra ones with which the test plays the device or the back end. Requests and
 * sockets are recorded when the app sends or opens them; the test then finds them with `last` and
 * answers, breaks or drops them. Two phones share no state, because every `testPhone` call creates
 * its own.
 */
import { createListeners } from './browser/listeners'
import type {
  ChangeStatus,
  Clipboard,
  DeviceStorage,
  Haptics,
  Http,
  HttpRequest,
  HttpResponse,
  Keyboard,
  Media,
  Network,
  NetworkStatus,
  Phone,
  Runtime,
  SocketHandlers,
  Sockets,
  SystemFacts,
} from './phone'

/**
 * An in-memory phone that the test controls:
 *
 *     const device = testPhone({ stored: { quon_lang_code: 'en_US' } })
 *     usePhone(device)
 *     const answer = client.get('/coins')
 *     device.http.last('/coins').answer({ code: 0 })
 *
 * A request that the test doesn't answer stays pending. `http.onRequest` can answer all of them.
 */
export interface TestPhone extends Phone {
  readonly storage: DeviceStorage & {
    changeInOtherTab(key: string, value: string): void
    all(): Record<string, string>
  }
  readonly runtime: Runtime & { toForeground(): void; toBackground(): void; readonly restarts: number }
  readonly http: TestHttp
  readonly sockets: Sockets & { readonly opened: TestSocket[]; last(part?: string): TestSocket }
  /** `change('none')` takes the network away, any other type restores it. */
  readonly network: Network & { change(type: string): void }
  readonly clipboard: Clipboard & { text: string }
  readonly keyboard: Keyboard & { show(height: number): void }
  readonly haptics: Haptics & { readonly impacts: number }
  readonly media: TestMedia
  /** Addresses that were opened outside the app. */
  readonly outside: string[]
}

interface TestMedia extends Media {
  /** The next picked or recorded file, and the next scanned code. Without them the user cancels. */
  file?: File
  code?: string
  isCameraAllowed: boolean
  /** Saved pictures, as data URLs. */
  readonly saved: string[]
}

interface TestHttp extends Http {
  readonly requests: SentRequest[]
  /** The latest request whose address contains this text. */
  last(part?: string): SentRequest
  onRequest?: (request: SentRequest) => void
}

export interface SentRequest extends HttpRequest {
  readonly headers: Record<string, string>
  readonly query: URLSearchParams
  readonly aborted: boolean
  /** Records and lists become JSON text. */
  answer(body: unknown, more?: { status?: number; headers?: Record<string, string> }): void
  /** The back end gives no response. */
  fail(): void
  /** The connection breaks. `changeStatus` still returns what the back end answers to a change. */
  cut(): void
}

export interface TestSocket {
  readonly address: string
  readonly sent: string[]
  readonly isOpen: boolean
  open(): void
  /** Records and lists become JSON text. */
  message(body: unknown): void
  /** The connection breaks: an error, then a close. */
  drop(): void
}

export interface TestPhoneOptions {
  stored?: Record<string, string | number>
  system?: Partial<SystemFacts>
  launchArguments?: string
  networkType?: string
}

export function testPhone(options: TestPhoneOptions = {}): TestPhone {
  const outside: string[] = []
  return {
    system: {
      platform: 'ios',
      osName: 'ios',
      osVersion: '17.0',
      osLanguage: 'en-US',
      appLanguage: 'en',
      brand: 'apple',
      model: 'test phone',
      userAgent: 'test phone',
      pixelRatio: 2,
      screenWidth: 375,
      screenHeight: 812,
      windowHeight: 762,
      statusBarHeight: 44,
      safeAreaBottom: 34,
      ...options.system,
    },
    runtime: testRuntime(options.launchArguments ?? ''),
    storage: testStorage(options.stored ?? {}),
    http: testHttp(),
    sockets: testSockets(),
    network: testNetwork(options.networkType ?? 'wifi'),
    clipboard: testClipboard(),
    keyboard: testKeyboard(),
    haptics: testHaptics(),
    media: testMedia(),
    outside,
    // Records only addresses with an http or https scheme, in upper or lower case; any other is
    // dropped without an error.
    openOutside: (address) => void (/^https?:\/\//i.test(address) && outside.push(address)),
  }
}

/**
 * Strings pass unchanged, so a test can also send broken JSON. An undefined body stays undefined,
 * which `answer` turns into empty text.
 */
const asText = (body: unknown) => (typeof body === 'string' ? body : JSON.stringify(body))

/**
 * Searches from the end, so repeated requests to one address give the newest. It throws instead of
 * returning undefined, so that a test stops where the request is missing; `part` serves only the
 * message.
 */
function findLatest<Item>(items: Item[], matches: (item: Item) => boolean, part: string): Item {
  const found = items.findLast(matches)
  if (!found) throw new Error(`nothing was sent to "${part}"`)
  return found
}

function testRuntime(launchArguments: string): TestPhone['runtime'] {
  const foreground = createListeners()
  const background = createListeners()
  let restarts = 0
  return {
    appId: '__TEST__',
    installedVersion: async () => '1.0.0',
    launchArguments: () => launchArguments,
    // The parameter itself holds the state: once cleared, `launchArguments()` returns empty text.
    clearLaunchArguments: () => void (launchArguments = ''),
    lockPortrait: () => {},
    restart: () => void restarts++,
    onForeground: foreground.add,
    onBackground: background.add,
    install: async () => ({ isInstalled: false, reason: 'refused' }),
    toForeground: foreground.notify,
    toBackground: background.notify,
    // A getter, because a plain property would keep the count of the moment when the object was
    // made, which is 0.
    get restarts() {
      return restarts
    },
  }
}

function testStorage(stored: Record<string, string | number>): TestPhone['storage'] {
  // Numbers are stored as text, so a stored 5 is read back as "5".
  const values = new Map(Object.entries(stored).map(([key, value]) => [key, String(value)]))
  const otherTabListeners = new Map<string, () => void>()
  return {
    // A key that was never stored and one that holds empty text give the same result here; `all`
    // tells them apart.
    get: (key) => values.get(key) ?? '',
    set: (key, value) => void values.set(key, String(value)),
    remove: (key) => void values.delete(key),
    onChangeInOtherTab: (key, listener) => void otherTabListeners.set(key, listener),
    settled: async () => {},
    // The value is written before the listener runs, so a listener that reads the key gets the new
    // one. The app's own `set` calls no listener.
    changeInOtherTab(key, value) {
      values.set(key, value)
      otherTabListeners.get(key)?.()
    },
    all: () => Object.fromEntries(values),
  }
}

function testHttp(): TestHttp {
  const requests: SentRequest[] = []
  /** Outcomes of changes by idempotency key, as the app's server keeps them. */
  const statuses = new Map<string, ChangeStatus>()
  // The object has a name because its methods use it later: `upload` calls `send`, and `send`
  // looks up `onRequest` at each request, so a test may set it at any time before that.
  const http: TestHttp = {
    requests,
    last: (part = '') => findLatest(requests, (request) => request.url.includes(part), part),
    // Records the request and returns a promise that stays pending until the test calls `answer`,
    // `fail` or `cut`, or the app aborts. The first of these settles it; later ones can't change
    // what the caller received.
    send(request) {
      let aborted = false
      const { promise, resolve, reject } = withResolvers<HttpResponse>()
      // Only requests with an idempotency key leave a status behind. It is "underWay" from the
      // moment of sending, so `changeStatus` has an answer while the request is still pending.
      const end = (status: ChangeStatus) => void (request.key && statuses.set(request.key, status))
      end('underWay')
      const sent: SentRequest = {
        ...request,
        headers: { ...request.headers },
        query: new URLSearchParams(request.url.split('?')[1] ?? ''),
        // Stays a getter so that a test which holds the request sees an abort that comes later.
        get aborted() {
          return aborted
        },
        // Keeps the whole response as the status of the key, then resolves. This also works after
        // `cut`: the caller has its error already and `resolve` does nothing, but `changeStatus`
        // now returns the response, as when a change succeeds and only its reply is lost.
        answer(body, { status = 200, headers = {} } = {}) {
          const response = { status, headers, text: asText(body) ?? '' }
          end(response)
          resolve(response)
        },
        // Differs from `cut` in the status: the key becomes "unanswered" before the promise
        // rejects, whereas `cut` leaves the status as it was.
        fail() {
          end('unanswered')
          sent.cut()
        },
        cut: () => reject(new Error('no response')),
      }
      // Only this extra branch swallows the error. `response` itself still rejects for a caller
      // that awaits it.
      promise.catch(() => {}) // a caller that aborts may ignore the rejection
      // Recorded before `onRequest` runs, so the handler can already find it with `last`. The
      // handler may answer at once, before `send` has returned.
      requests.push(sent)
      http.onRequest?.(sent)
      return {
        response: promise,
        abort() {
          aborted = true
          sent.cut()
        },
      }
    },
    // A key that was never sent gives "unknown", which is different from "underWay" for one
    // without an outcome yet.
    changeStatus: async (_, key) => statuses.get(key) ?? 'unknown',
    // Goes through `send`, so tests find and answer uploads like other requests. The file sits in
    // the body beside the fields and would replace a field called `file`. No key is passed, so an
    // upload has no status.
    upload: ({ url, headers, fields, file }) =>
      http.send({ method: 'POST', url, headers, body: { ...fields, file } }),
  }
  return http
}

function withResolvers<Value>() {
  let resolve: (value: Value) => void = () => {}
  let reject: (reason: Error) => void = () => {}
  // The promise runs this function at once, so both placeholders have been replaced before they
  // are returned.
  const promise = new Promise<Value>((yes, no) => {
    resolve = yes
    reject = no
  })
  return { promise, resolve, reject }
}

function testSockets(): TestPhone['sockets'] {
  const opened: TestSocket[] = []
  return {
    opened,
    last: (part = '') => findLatest(opened, (socket) => socket.address.includes(part), part),
    // The app gets an object of its own with `send` and `close`, while the test's side of the same
    // connection goes into `opened`. Both read one state.
    open(address, handlers) {
      const { socket, close } = testSocket(address, handlers)
      opened.push(socket)
      return {
        get isOpen() {
          return socket.isOpen
        },
        // Text sent before the socket opens or after it closes is dropped, and doesn't appear in
        // `sent`.
        send: (text) => void (socket.isOpen && socket.sent.push(text)),
        close,
      }
    },
  }
}

/**
 * The state moves from waiting to open to closed, or straight from waiting to closed, and never
 * back. A reconnect therefore needs a new socket.
 */
function testSocket(address: string, handlers: SocketHandlers): { socket: TestSocket; close(): void } {
  let state: 'waiting' | 'open' | 'closed' = 'waiting'
  const close = () => {
    if (state === 'closed') return
    // Set before the handler is called, so a handler that closes again returns at the check above
    // and hears of the close once.
    state = 'closed'
    handlers.close?.()
  }
  const socket: TestSocket = {
    address,
    sent: [],
    get isOpen() {
      return state === 'open'
    },
    open() {
      if (state !== 'waiting') return
      state = 'open'
      handlers.open?.()
    },
    message: (body) => void (state === 'open' && handlers.message?.(asText(body))),
    // Also works while the socket is waiting, which plays a connection that fails to open. If the
    // error handler closes the socket itself, the `close` below does nothing more.
    drop() {
      if (state === 'closed') return
      handlers.error?.()
      close()
    },
  }
  return { socket, close }
}

function testNetwork(type: string): TestPhone['network'] {
  const changes = createListeners<NetworkStatus>()
  return {
    type: async () => type,
    onChange: changes.add,
    change(next) {
      // Changed before the listeners are told, so one that calls `type()` gets the new type.
      type = next
      changes.notify({ connected: next !== 'none', type: next })
    },
  }
}

function testClipboard(): TestPhone['clipboard'] {
  const clipboard = {
    text: '',
    async write(text: string) {
      // Writes to the object that the test holds: the test can read `text` after a copy, or set it
      // before a paste.
      clipboard.text = text
      return true
    },
    read: async () => clipboard.text,
  }
  return clipboard
}

function testKeyboard(): TestPhone['keyboard'] {
  const heights = createListeners<number>()
  // Hiding is reported as height 0. No height is kept, so a listener added later hears nothing
  // until the next change.
  return { hide: () => heights.notify(0), onHeight: heights.add, show: heights.notify }
}

function testHaptics(): TestPhone['haptics'] {
  let impacts = 0
  return {
    impact: () => void impacts++,
    get impacts() {
      return impacts
    },
  }
}

function testMedia(): TestMedia {
  // The methods read these fields when they are called, so a test can change the file, the code or
  // the camera permission between two calls.
  const media: TestMedia = {
    isCameraAllowed: true,
    saved: [],
    pickPicture: async () => media.file,
    pickVideo: async () => media.file,
    recordVideo: async () => media.file,
    compressPicture: async (picture) => picture,
    async savePicture(address) {
      media.saved.push(address)
      return true
    },
    scanCode: async () => media.code,
    askForCamera: async () => media.isCameraAllowed,
    play: () => {},
  }
  return media
}
