import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { type Endpoint, form } from './endpoint'
import { createOutbox, type OutboxEntry, type RawResponse } from './outbox'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const order = form('/order', { tracking: 'repeatable' })
const done = { code: 0, data: { id: 1 } }
const refused = { code: 500, msg: 'wrong code' }
const response = (body: object | string, status = 200): RawResponse => ({
  status,
  headers: {},
  text: typeof body === 'string' ? body : JSON.stringify(body),
})

/** A phone, the form in front, and a server that carries out each key once. */
function phone() {
  const device = {
    stored: [] as readonly OutboxEntry[],
    member: '7',
    form: 'order',
    isOnline: true,
    wantsRepeat: true,
    whenSeen: Promise.resolve(),
    seen: [] as string[],
    questions: 0,
  }
  const server = new Map<string, RawResponse | 'underWay' | 'unanswered'>()
  const sent: {
    key: string
    fields: object
    answer(body: object | string, status?: number): void
    cut(): void
  }[] = []

  function start() {
    const outbox = createOutbox({
      stored: { get: () => device.stored, set: (entries) => void (device.stored = entries) },
      async fetchStatus(key, age) {
        if (!device.isOnline) throw new Error('no line')
        return server.get(key) ?? (age === undefined ? 'unknown' : { status: 0, headers: {}, text: '' })
      },
      memberId: () => device.member,
      watchForm() {
        const { form } = device
        return () => device.form === form
      },
      whenSeen: () => device.whenSeen,
      confirmRepeat: async () => (device.questions++, device.wantsRepeat),
      notify: {
        slow: () => void device.seen.push('slow'),
        duplicate: () => void device.seen.push('once'),
        late: ({ code, isUnknown }) => void device.seen.push(isUnknown ? 'unknown' : `late ${code}`),
      },
    })
    const call = (fields: object, endpoint: Endpoint<unknown> = order, path = '/order') =>
      outbox.send({
        endpoint,
        path,
        sender: device.member,
        fingerprint: fields,
        post: (key) =>
          new Promise((resolve, reject) => {
            server.set(key, 'underWay')
            sent.push({
              key,
              fields,
              answer(body, status) {
                server.set(key, response(body, status))
                resolve(response(body, status))
              },
              cut: () => reject(new Error('cut')),
            })
          }),
        read: ({ text }, isOwn) => ({ ...JSON.parse(text), ...(!isOwn && { isOld: true }) }),
      })
    return Object.assign(call, outbox)
  }
  return { device, server, sent, start, call: start(), pass: (ms: number) => vi.advanceTimersByTimeAsync(ms) }
}

test.each([0, 8000, 25_000])(
  'the same again after a success that took %i ms is another order',
  async (ms) => {
    const { call, sent, pass, device } = phone()
    for (const times of [1, 2, 3]) {
      const answer = call({ amount: 5 })
      await pass(ms)
      sent[times - 1]?.answer(done)
      expect(await answer).toEqual(done)
    }
    expect(new Set(sent.map(({ key }) => key)).size).toBe(3)
    expect([device.questions, device.stored]).toEqual([0, []])
  },
)

const codes = (value: string) =>
  Object.fromEntries(
    'code emailCode mobileCode phoneCode googleCode verificationCode sendType'
      .split(' ')
      .map((name) => [name, value]),
  )
const logIn = form('/order')

test.each([
  ['an order with other codes of any kind', order, { amount: 5, ...codes('2') }, 1],
  ['an order for another amount', order, { amount: 6, ...codes('1') }, 2],
  ['an edit like the last one', { ...order, tracking: 'lastWins' } as const, { amount: 5, ...codes('2') }, 1],
  ['a log-in with another code', logIn, { amount: 5, ...codes('2') }, 2],
  ['a log-in with the same code', logIn, { amount: 5, ...codes('1') }, 1],
])('%s is sent while the first one is under way', async (_, endpoint, fields, times) => {
  const { call, sent, pass } = phone()
  void call({ amount: 5, ...codes('1') }, endpoint)
  await pass(15_000)
  void call(fields, endpoint)
  await pass(0)
  expect(sent).toHaveLength(times)
})

test('what a guest sends is never stored, and neither is anything that the user has typed', () => {
  const { call, device } = phone()
  void call({ note: 'secret' })
  expect(JSON.stringify(device.stored)).not.toContain('secret')
  device.stored = []
  device.member = ''
  void call({ note: 'secret' })
  expect(device.stored).toEqual([])
})

test.each([
  ['a gateway', 502, '<h1>Bad gateway</h1>'],
  ['a hotel', 200, '<h1>Welcome</h1>'],
])('a response of %s in place of the exchange leaves the outcome unknown', async (_, status, text) => {
  const { call, sent, pass, device } = phone()
  const answer = call({ amount: 5 })
  sent[0]?.answer(text, status)
  expect(await answer).toMatchObject({ isUnknown: true })
  void call({ amount: 5 })
  await pass(0)
  expect([device.questions, sent.length]).toEqual([1, 2])
})

describe('a change whose connection breaks', () => {
  test.each([
    ['is answered as soon as the line is back', done, done],
    ['shows why it was refused', refused, refused],
  ])('%s', async (_, body, expected) => {
    const { call, sent, pass, device } = phone()
    device.isOnline = false
    const answer = call({ amount: 5 })
    sent[0]?.cut()
    await pass(3000)
    sent[0]?.answer(body)
    device.isOnline = true
    await pass(3000)
    expect(await answer).toEqual(expected)
    expect(sent).toHaveLength(1)
  })

  test('has not happened when it never reached the server', async () => {
    const { call, sent, server, pass, device } = phone()
    const answer = call({ amount: 5 })
    server.clear()
    sent[0]?.cut()
    await pass(6000)
    expect(await answer).toMatchObject({ code: 500 })
    expect((await answer).isUnknown).toBeUndefined()
    expect(device.stored).toEqual([])
  })
})

describe('after a restart, a change under way', () => {
  async function restarted() {
    const one = phone()
    void one.call({ amount: 5, emailCode: '1' })
    await one.pass(1000)
    return { ...one, call: one.start() }
  }

  test('is the same order when it is sent again', async () => {
    const { call, sent, server, pass, device } = await restarted()
    const answer = call({ amount: 5, emailCode: '2' })
    server.set(sent[0]?.key ?? '', response(done))
    await pass(2000)
    // It says nothing about the session that is in use now.
    expect(await answer).toEqual({ ...done, isOld: true })
    expect([sent.length, device.seen, device.stored]).toEqual([1, ['once'], []])
  })

  test('that was refused is sent anew, with the code that was typed last', async () => {
    const { call, sent, server, pass } = await restarted()
    const answer = call({ amount: 5, emailCode: '2' })
    server.set(sent[0]?.key ?? '', response(refused))
    await pass(2000)
    expect(sent.map(({ fields }) => fields)).toEqual([
      { amount: 5, emailCode: '1' },
      { amount: 5, emailCode: '2' },
    ])
    sent[1]?.answer(done)
    expect(await answer).toEqual(done)
  })

  test('whose outcome the server has forgotten is asked about before it is sent again', async () => {
    const { call, sent, server, pass, device } = await restarted()
    server.set(sent[0]?.key ?? '', 'unanswered')
    const answer = call({ amount: 5 })
    await pass(2000)
    expect(await answer).toMatchObject({ isUnknown: true })
    void call({ amount: 5 })
    await pass(0)
    expect([device.questions, sent.length]).toEqual([1, 2])
  })
})

describe('an outcome that reaches no form', () => {
  async function late(endpoint = order, body: object | string = done, seen = 'late 0') {
    const one = phone()
    const answer = one.call({ amount: 5 }, endpoint)
    await one.pass(31_000)
    expect(await answer).toMatchObject({ isUnknown: true })
    one.sent[0]?.answer(body)
    await one.pass(2000)
    // The form has said already that nothing is known.
    expect(one.device.seen).toEqual(seen ? ['slow', seen] : ['slow'])
    return one
  }

  test.each([
    ['sends another one', true, 2],
    ['shows the first one', false, 1],
  ])('is asked about for a minute: the user %s', async (_, wantsRepeat, times) => {
    const { call, sent, pass, device } = await late()
    device.wantsRepeat = wantsRepeat
    const answer = call({ amount: 5 })
    await pass(0)
    expect([device.questions, sent.length]).toEqual([1, times])
    sent[1]?.answer(done)
    expect(await answer).toMatchObject(done)
  })

  test('is forgotten after a minute', async () => {
    const { call, sent, pass, device } = await late()
    await pass(60_000)
    void call({ amount: 5 })
    await pass(0)
    expect([device.questions, sent.length]).toEqual([0, 2])
  })

  test.each([
    ['that went through', done, 'late 0'],
    ['whose outcome will never be known', '', ''],
  ])('asks nothing about a change %s where nobody wants another one', async (_, body, seen) => {
    const { call, sent, pass, device } = await late({ ...order, tracking: 'once' }, body, seen)
    void call({ amount: 5 }, { ...order, tracking: 'once' })
    await pass(0)
    expect([device.questions, sent.length]).toEqual([0, 2])
  })

  test('is shown by its caller where the user has left the form, and asked about', async () => {
    const { call, sent, pass, device } = phone()
    const answer = call({ amount: 5 })
    device.form = 'home'
    sent[0]?.answer(done)
    expect(await answer).toEqual(done)
    expect(device.seen).toEqual([])
    void call({ amount: 5 })
    await pass(0)
    expect(device.questions).toBe(1)
  })
})

test('edits are sent one after the other, and the last one wins', async () => {
  const { call, sent, pass } = phone()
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
  ['in front of the form', 0],
  ['after the form has given up', 31_000],
])('another user sees nothing of it %s, and its sender does at the next log-in', async (_, ms) => {
  const { call, sent, pass, device } = phone()
  const answer = call({ amount: 5 })
  await pass(ms)
  device.seen = []
  device.member = '8'
  sent[0]?.answer(done)
  await pass(0)
  expect(await answer).toMatchObject(ms ? { isUnknown: true } : { code: 500, isSilent: true })
  call.resume()
  await pass(5000)
  expect(device.seen).toEqual([])
  device.member = '7'
  call.resume()
  await pass(5000)
  expect(device.seen).toEqual(['late 0'])
})

test('an answer that comes while the app is in the background waits for the user', async () => {
  const { call, sent, pass, device } = phone()
  let comeBack = () => {}
  device.whenSeen = new Promise((resolve) => (comeBack = resolve))
  let isTold = false
  void call({ amount: 5 }).then(() => (isTold = true))
  await pass(2000)
  sent[0]?.answer(done)
  await pass(60_000)
  expect([isTold, device.stored.length]).toEqual([false, 1])
  comeBack()
  await pass(0)
  expect([isTold, device.stored.length]).toEqual([true, 0])
})

test('of two forms that have sent the same, the last one shows the outcome', async () => {
  const { call, sent, pass, device } = phone()
  const first = call({ amount: 5 })
  device.form = 'another'
  const last = call({ amount: 5 })
  sent[0]?.answer(done)
  await pass(0)
  expect([await first, await last]).toMatchObject([{ ...done, isSilent: true }, done])
  expect([device.stored, sent.length]).toEqual([[], 1])
})

test('nothing of a password lies on the phone, and its late outcome is shown all the same', async () => {
  const { call, sent, pass, device } = phone()
  void call({ password: 'a' }, { ...order, tracking: 'secret' })
  expect(device.stored).toEqual([])
  await pass(31_000)
  sent[0]?.answer(done)
  await pass(2000)
  expect(device.seen).toEqual(['slow', 'late 0'])
})

test('an entry of the version before is the same order', async () => {
  const { call, sent, pass, device, start } = phone()
  void call({ amount: 5 })
  device.stored = device.stored.map((entry) => ({ ...entry, surprise: 3000 }))
  void start()({ amount: 5 })
  await pass(0)
  expect(sent).toHaveLength(1)
})
