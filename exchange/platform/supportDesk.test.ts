import { messages } from '@common/backend/messages'
import { tickets } from '@common/backend/support'
import { expect, test } from 'vitest'
import { testContext } from '../core/testing'
import { serveMessages } from './messages'
import { createSupportDesk } from './supportDesk'

function deskForTests() {
  const test = testContext()
  const desk = createSupportDesk(test.context, serveMessages(test.context))
  const { ask } = test
  return {
    ...test,
    desk,
    file: (comment: string) => ask(tickets.add, { type: '1', mail: 'a@example.com', comment }),
    detail: (id: string) => ask(tickets.detail, { id }),
  }
}

test('answers each ticket and reply after a while, and notifies the member', () => {
  const { clock, ask, file, detail } = deskForTests()
  file('Where is my deposit?')
  const ids = () => ask(tickets.list, { pageNo: '1', pageSize: '5' }).content.map(({ id }) => String(id))
  const [id = ''] = ids()
  expect(detail(id)).toMatchObject({ status: 1, statusReply: 0, list: [] })
  clock.advance(60_000)
  expect(detail(id)).toMatchObject({ statusReply: 2, list: [{ adminId: expect.any(Number) }] })
  const [notification] = ask(messages.list, { pageNo: '1', pageSize: '5' }).content
  expect(notification?.content).toContain(detail(id).code)

  ask(tickets.reply, { id, comment: 'Still nothing' })
  expect(detail(id).statusReply).toBe(0)
  clock.advance(60_000)
  expect(detail(id).list?.map(({ adminId }) => adminId > 0)).toEqual([true, false, true])
})

test('refuses replies to a closed ticket, and leaves it unanswered', () => {
  const { clock, ask, refusal, file, detail } = deskForTests()
  file('Never mind')
  ask(tickets.close, { id: '1' })
  clock.advance(60_000)
  expect(detail('1')).toMatchObject({ status: 0, list: [] })
  expect(refusal(tickets.reply, { id: '1', comment: 'Hello?' })).toMatch(/closed/)
})

test('hides tickets from other members', () => {
  const { refusal, file } = deskForTests()
  file('My secret')
  expect(refusal(tickets.detail, { id: '1' }, 2)).toBeDefined()
  expect(refusal(tickets.close, { id: '1' }, 2)).toBeDefined()
})
