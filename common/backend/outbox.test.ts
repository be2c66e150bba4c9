/*
 * Runs the outbox against a simulated device and server on fake time, and checks when a change is
 * sent, joined to an earlier one, held back, confirmed or reported. `testOutbox` gives each test
 * its own `device`, a `server` map with the state of each key, and the list `sent`. A call adds an
 * entry to `sent`; the test then answers or disconnects it and lets time pass, so that the outbox
 * can ask for the status. The promise of the call shows what the form gets, and `device.notices`
 * what is shown apart from it.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { type Endpoint, form } from './endpoint'
import { createOutbox, type RawResponse } from './outbox'
import type { OutboxEntry } from './outboxEntries'

// The fake timers replace `Date` too, so timeouts and ages move together when a test lets time
// pass.
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const order = form('/order', { tracking: 'repeatable' })
const done = { code: 0, data: { id: 1 } }
const refused = { code: 500, msg: 'wrong code' }
/**
 * Text is passed on as it is, which allows HTML pages and empty bodies; objects become JSON.
 */
const rawResponse = (body: object | string, status = 200): RawResponse => ({
  status,
  headers: {},
  text: typeof body === 'string' ? body : JSON.stringify(body),
})

function testOutbox() {
  // The functions given to the outbox read these fields at each call, so a test can log out, go
  // offline or change the form halfway.
  const device = {
    stored: [] as readonly OutboxEntry[],
    member: '7',
    form: 'order',
    isOnline: true,
    wantsRepeat: true,
    whenSeen: Promise.resolve(),
    notices: [] as string[],
    confirmations: 0,
  }
  // A key that isn't in here has never reached the server. `server.clear()` thus plays a request
  // that got lost on its way.
  const server = new Map<string, RawResponse | 'underWay' | 'unanswered'>()
  const sent: {
    key: string
    fields: object
    answer(body: object | string, status?: number): void
    disconnect(): void
  }[] = []

  // Each start makes an outbox with an empty memory. Only `device` and `server` carry over, as in
  // a restart of the app.
  function start() {
    const outbox = createOutbox({
      stored: { get: () => device.stored, set: (entries) => void (device.stored = entries) },
      // A key the server doesn't know gives 'unknown' when no `age` is passed, and otherwise an
      // empty response with status 0.
      async fetchStatus(key, age) {
        if (!device.isOnline) throw new Error('no connection')
        return server.get(key) ?? (age === undefined ? 'unknown' : { status: 0, headers: {}, text: '' })
      },
      memberId: () => device.member,
      // Remembers the form that is open now; the returned function tells later whether it still
      // is.
      watchForm() {
        const { form } = device
        return () => device.form === form
      },
      whenSeen: () => device.whenSeen,
      // The comma counts the question first, then returns the user's answer.
      confirmRepeat: async () => (device.confirmations++, device.wantsRepeat),
      notify: {
        slow: () => void device.notices.push('slow'),
        duplicate: () => void device.notices.push('duplicate'),
        late: ({ code, isUnknown }) => void device.notices.push(isUnknown ? 'unknown' : `late ${code}`),
      },
    })
    // `sender` is read here, at the time of the call, so a later change of `device.member` doesn't
    // alter whose change it is.
    const call = (fields: object, endpoint: Endpoint<unknown> = order, path = '/order') =>
      outbox.send({
        endpoint,
        path,
        sender: device.member,
        fingerprint: fields,
        // Stays pending until the test answers or disconnects it, or the outbox aborts it. That is
        // how a silent connection is played.
        post: (key, signal) =>
          new Promise((resolve, reject) => {
            signal.addEventListener('abort', () => reject(new Error('aborted')))
            server.set(key, 'underWay')
            sent.push({
              key,
              fields,
              // The answer goes to the server's map as well as to the promise. After `disconnect`
              // the promise is already rejected and ignores `resolve`, so the outbox can learn the
              // answer only from `fetchStatus`.
              answer(body, status) {
                server.set(key, rawResponse(body, status))
                resolve(rawResponse(body, status))
              },
              disconnect: () => reject(new Error('connection lost')),
            })
          }),
        // Throws for HTML and empty text. `isOld` marks a response that belongs to another request
        // than the caller's own.
        read: ({ text }, isOwn) => ({ ...JSON.parse(text), ...(!isOwn && { isOld: true }) }),
      })
    return Object.assign(call, outbox)
  }
  // `pass(0)` moves no time, but lets settled promises and timers that are due run.
  return { device, server, sent, start, call: start(), pass: (ms: number) => vi.advanceTimersByTimeAsync(ms) }
}

// Once the form has received a success, an equal order is a new one: it gets its own key and no
// question.
test.each([0, 8000, 25_000])('sends the same order again after a success that took %i ms', async (ms) => {
  const { call, sent, pass, device } = testOutbox()
  for (const times of [1, 2, 3]) {
    const response = call({ amount: 5 })
    await pass(ms)
    sent[times - 1]?.answer(done)
    await pass(2000)
    expect(await response).toMatchObject(done)
  }
  expect(new Set(sent.map(({ key }) => key)).size).toBe(3)
  expect([device.confirmations, device.stored]).toEqual([0, []])
})

/**
 * Gives all seven fields the same value, so `codes('1')` and `codes('2')` differ in every one of
 * them.
 */
const codes = (value: string) =>
  Object.fromEntries(
    'code emailCode mobileCode phoneCode googleCode verificationCode sendType'
      .split(' ')
      .map((name) => [name, value]),
  )
const login = form('/order')

// The last column is the number of requests sent in all: 1 means that the second call has joined
// the first or waits for it. Other codes don't make another order, but they do make another login,
// which has no `tracking`.
test.each([
  ['an order with other verification codes', order, { amount: 5, ...codes('2') }, 1],
  ['an order for another amount', order, { amount: 6, ...codes('1') }, 2],
  [
    'an edit equal to the last one',
    { ...order, tracking: 'lastWins' } as const,
    { amount: 5, ...codes('2') },
    1,
  ],
  ['a login with another code', login, { amount: 5, ...codes('2') }, 2],
  ['a login with the same code', login, { amount: 5, ...codes('1') }, 1],
])('handles %s while the first change is under way', async (_, endpoint, fields, times) => {
  const { call, sent, pass } = testOutbox()
  void call({ amount: 5, ...codes('1') }, endpoint)
  await pass(15_000)
  void call(fields, endpoint)
  await pass(0)
  expect(sent).toHaveLength(times)
})

test('stores no typed text, and nothing of a guest', () => {
  const { call, device } = testOutbox()
  void call({ note: 'secret' })
  expect(JSON.stringify(device.stored)).not.toContain('secret')
  // Emptied so that the last check sees only what the guest's call adds.
  device.stored = []
  device.member = ''
  void call({ note: 'secret' })
  expect(device.stored).toEqual([])
})

// None of these proves whether the order was carried out, not even status 200 or a readable
// refusal with status 500. So an equal order has to be confirmed before it becomes the second
// request.
test.each([
  ['a gateway', 502, '<h1>Bad gateway</h1>'],
  ['a captive portal', 200, '<h1>Welcome</h1>'],
  ['a captive portal that redirects', 302, ''],
  ['a failing exchange', 500, refused],
])('treats a response of %s as an unknown outcome', async (_, status, text) => {
  const { call, sent, pass, device } = testOutbox()
  const response = call({ amount: 5 })
  sent[0]?.answer(text, status)
  expect(await response).toMatchObject({ isUnknown: true })
  void call({ amount: 5 })
  await pass(0)
  expect([device.confirmations, sent.length]).toEqual([1, 2])
})

// Status 409 settles that the order was refused, so no question follows. The form gets code 500 in
// place of the body's 401, and the body's `message` as `msg`.
test.each([
  ['with its reason', { code: 401, message: 'Sold out' }, 'Sold out'],
  ['without a reason', '<h1>Forbidden</h1>', ''],
])('shows a refusal by HTTP status %s, and sends the next attempt at once', async (_, body, msg) => {
  const { call, sent, pass, device } = testOutbox()
  const response = call({ amount: 5 })
  sent[0]?.answer(body, 409)
  expect(await response).toEqual({ code: 500, msg })
  void call({ amount: 5 })
  await pass(0)
  expect([device.confirmations, sent.length]).toEqual([0, 2])
})

describe('a change whose connection breaks', () => {
  test.each([
    ['gets its response after the reconnect', done, done],
    ['gets its refusal after the reconnect', refused, refused],
  ])('%s', async (_, body, expected) => {
    const { call, sent, pass, device } = testOutbox()
    // Set before the disconnect, so that asking for the status fails too until the connection is
    // back.
    device.isOnline = false
    const response = call({ amount: 5 })
    sent[0]?.disconnect()
    await pass(3000)
    sent[0]?.answer(body)
    device.isOnline = true
    await pass(3000)
    expect(await response).toEqual(expected)
    // The outcome was fetched by its key; the order wasn't posted again.
    expect(sent).toHaveLength(1)
  })

  test('fails when it has never reached the server', async () => {
    const { call, sent, server, pass, device } = testOutbox()
    const response = call({ amount: 5 })
    // Has to follow the call, since posting enters the key as 'underWay'.
    server.clear()
    sent[0]?.disconnect()
    await pass(6000)
    expect(await response).toMatchObject({ code: 500 })
    // The server doesn't know the key, so this is a certain failure and not an unknown outcome.
    expect((await response).isUnknown).toBeUndefined()
    expect(device.stored).toEqual([])
  })

  // Nothing disconnects here: the request stays pending, and only the server's status shows that
  // it never arrived.
  test('fails before the form gives up when the connection has only fallen silent', async () => {
    const { call, server, pass, device } = testOutbox()
    const response = call({ amount: 5 })
    server.clear()
    // Just short of the 31 seconds after which other tests find that the form has given up.
    await pass(29_000)
    expect((await response).isUnknown).toBeUndefined()
    await pass(30_000)
    expect(device.notices).toEqual(['slow'])
  })
})

describe('a change under way before a restart', () => {
  // The second outbox knows of the first change only through `device.stored`.
  async function restart() {
    const setup = testOutbox()
    void setup.call({ amount: 5, emailCode: '1' })
    await setup.pass(1000)
    return { ...setup, call: setup.start() }
  }

  test('is not sent a second time', async () => {
    const { call, sent, server, pass, device } = await restart()
    const response = call({ amount: 5, emailCode: '2' })
    // Sets the map directly, because `answer` would also resolve the request of the outbox from
    // before the restart.
    server.set(sent[0]?.key ?? '', rawResponse(done))
    await pass(2000)
    expect(await response).toEqual({ ...done, isOld: true })
    expect([sent.length, device.notices, device.stored]).toEqual([1, ['duplicate'], []])
  })

  // The second call waits for the first outcome. A refusal leaves the order undone, so it goes out
  // then, with its own code '2'.
  test('is sent with the new code if it was refused', async () => {
    const { call, sent, server, pass } = await restart()
    const response = call({ amount: 5, emailCode: '2' })
    server.set(sent[0]?.key ?? '', rawResponse(refused))
    await pass(2000)
    expect(sent.map(({ fields }) => fields)).toEqual([
      { amount: 5, emailCode: '1' },
      { amount: 5, emailCode: '2' },
    ])
    sent[1]?.answer(done)
    expect(await response).toEqual(done)
  })

  test('needs a confirmation if its outcome is lost', async () => {
    const { call, sent, server, pass, device } = await restart()
    // The server knows the request but has no response to it, so waiting longer wouldn't settle
    // the outcome.
    server.set(sent[0]?.key ?? '', 'unanswered')
    const response = call({ amount: 5 })
    await pass(2000)
    expect(await response).toMatchObject({ isUnknown: true })
    void call({ amount: 5 })
    await pass(0)
    expect([device.confirmations, sent.length]).toEqual([1, 2])
  })
})

describe('an outcome that reaches no form', () => {
  // Lets the form time out first and answers after that, so the outcome can only appear as a
  // notice. An empty `notice` means that none is expected beyond 'slow'.
  async function receiveLate(endpoint = order, body: object | string = done, notice = 'late 0') {
    const setup = testOutbox()
    const response = setup.call({ amount: 5 }, endpoint)
    await setup.pass(31_000)
    expect(await response).toMatchObject({ isUnknown: true })
    setup.sent[0]?.answer(body)
    await setup.pass(2000)
    // An unknown outcome isn't shown again: the form has already shown it.
    expect(setup.device.notices).toEqual(notice ? ['slow', notice] : ['slow'])
    return setup
  }

  // A user who declines still gets a result, that of the first order: `sent[1]` doesn't exist
  // then, yet the response matches `done`.
  test.each([
    ['confirms', true, 2],
    ['declines', false, 1],
  ])('needs a confirmation for a minute: the user %s', async (_, wantsRepeat, times) => {
    const { call, sent, pass, device } = await receiveLate()
    device.wantsRepeat = wantsRepeat
    const response = call({ amount: 5 })
    await pass(0)
    expect([device.confirmations, sent.length]).toEqual([1, times])
    sent[1]?.answer(done)
    expect(await response).toMatchObject(done)
  })

  test('needs no confirmation after a minute', async () => {
    const { call, sent, pass, device } = await receiveLate()
    // Together with the 2 seconds in `receiveLate`, this passes the minute.
    await pass(60_000)
    void call({ amount: 5 })
    await pass(0)
    expect([device.confirmations, sent.length]).toEqual([0, 2])
  })

  test.each([
    ['that went through', done, 'late 0'],
    ['whose outcome will never be known', '', ''],
  ])('needs no confirmation for a non-repeatable change %s', async (_, body, notice) => {
    const { call, sent, pass, device } = await receiveLate({ ...order, tracking: 'once' }, body, notice)
    void call({ amount: 5 }, { ...order, tracking: 'once' })
    await pass(0)
    expect([device.confirmations, sent.length]).toEqual([0, 2])
  })

  // The caller's promise resolves although its form is gone. The user may not have seen the
  // result, so an equal order asks first.
  test('goes to the caller after the user has left the form, and then needs a confirmation', async () => {
    const { call, sent, pass, device } = testOutbox()
    const response = call({ amount: 5 })
    device.form = 'home'
    sent[0]?.answer(done)
    expect(await response).toEqual(done)
    expect(device.notices).toEqual([])
    void call({ amount: 5 })
    await pass(0)
    expect(device.confirmations).toBe(1)
  })
})

// The last "A" must not be joined to the first: "B" comes between them and would otherwise remain
// as the final value.
test('sends edits one after the other', async () => {
  const { call, sent, pass } = testOutbox()
  const edit = form('/edit', { tracking: 'lastWins' })
  for (const name of ['A', 'B', 'A']) void call({ name }, edit, '/edit')
  await pass(10_000)
  expect(sent).toHaveLength(1)
  sent[0]?.answer(done)
  await pass(2000)
  sent[1]?.answer(done)
  await pass(2000)
  expect(sent.map(({ fields }) => fields)).toEqual([{ name: 'A' }, { name: 'B' }, { name: 'A' }])
})

test.each([
  ['while the form waits', 0],
  ['after the form has timed out', 31_000],
])('shows an outcome %s only to its sender, at the next login', async (_, ms) => {
  const { call, sent, pass, device } = testOutbox()
  const response = call({ amount: 5 })
  await pass(ms)
  // Drops the 'slow' notice of the row that timed out.
  device.notices = []
  device.member = '8'
  sent[0]?.answer(done)
  await pass(0)
  // The form that still waits gets a silent failure, as member 8 must not see the outcome of
  // member 7. The other form has had its answer before the change of member.
  expect(await response).toMatchObject(ms ? { isUnknown: true } : { code: 500, isSilent: true })
  call.resume()
  await pass(5000)
  expect(device.notices).toEqual([])
  device.member = '7'
  call.resume()
  await pass(5000)
  expect(device.notices).toEqual(['late 0'])
})

test('holds back an outcome until the app is in the foreground', async () => {
  const { call, sent, pass, device } = testOutbox()
  // The promise runs its function at once, so `showApp` is its `resolve` by the next line.
  let showApp = () => {}
  device.whenSeen = new Promise((resolve) => (showApp = resolve))
  let isResolved = false
  void call({ amount: 5 }).then(() => (isResolved = true))
  await pass(2000)
  sent[0]?.answer(done)
  await pass(60_000)
  // The entry stays stored until the outcome can be seen, even long after the form's usual time
  // limit.
  expect([isResolved, device.stored.length]).toEqual([false, 1])
  showApp()
  await pass(0)
  expect([isResolved, device.stored.length]).toEqual([true, 0])
})

test('lets the last of two forms that have sent the same show the outcome', async () => {
  const { call, sent, pass, device } = testOutbox()
  const first = call({ amount: 5 })
  device.form = 'another'
  const last = call({ amount: 5 })
  sent[0]?.answer(done)
  await pass(0)
  // Both calls share one request. The earlier form gets the outcome marked silent, so it isn't
  // shown twice.
  expect([await first, await last]).toMatchObject([{ ...done, isSilent: true }, done])
  expect([device.stored, sent.length]).toEqual([[], 1])
})

test('stores nothing of a password change, and still shows its late outcome', async () => {
  const { call, sent, pass, device } = testOutbox()
  void call({ password: 'a' }, { ...order, tracking: 'secret' })
  expect(device.stored).toEqual([])
  await pass(31_000)
  sent[0]?.answer(done)
  await pass(2000)
  expect(device.notices).toEqual(['slow', 'late 0'])
})

// A new password ends the session, so the member is empty when the answer comes. Unlike an order's
// outcome after a change to another member, this one is still shown.
test.each([
  ['while the form waits', 0],
  ['after the form has timed out', 31_000],
])('shows the outcome of a new password to the user whom it has logged out %s', async (_, ms) => {
  const { call, sent, pass, device } = testOutbox()
  void call({ password: 'a' }, { ...order, tracking: 'secret' })
  await pass(ms)
  device.notices = []
  device.member = ''
  sent[0]?.answer(done)
  await pass(2000)
  expect(device.notices).toEqual(['late 0'])
})

test('recognises an entry stored by the previous version', async () => {
  const { call, sent, pass, device, start } = testOutbox()
  void call({ amount: 5 })
  // An extra field must not keep the entry from being recognised. It is added before the second
  // start, which then joins the first order.
  device.stored = device.stored.map((entry) => ({ ...entry, surprise: 3000 }))
  void start()({ amount: 5 })
  await pass(0)
  expect(sent).toHaveLength(1)
})
