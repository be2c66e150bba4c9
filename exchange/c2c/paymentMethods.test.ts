/*
 * Checks which picture addresses a member may save as a payment code. A foreign site and another
 * member's folder are refused; the member's own folder is accepted, on adding and again when an
 * edit sends the same address.
 */
import { paymentMethods } from '@common/backend/c2c'
import { expect, test } from 'vitest'
import { rightCode } from '../money/testing'
import { c2cForTests } from './testing'

test("accepts payment codes only from the member's own uploads", () => {
  const { anna, ask, refusal, clock, c2c } = c2cForTests()
  const save = (
    endpoint: typeof paymentMethods.add | typeof paymentMethods.edit,
    qrCodeUrl: string,
    receiveId = '',
  ) => {
    clock.advance(31_000)
    // Each save ends in a code check, so a mail code is requested first.
    ask(paymentMethods.sendCode, { sendType: '1' }, anna)
    const account = { payType: '2', qrCodeUrl, receiveId, emailCode: rightCode }
    return refusal(endpoint as typeof paymentMethods.add, account, anna)
  }
  const own = `http://store/uploads/Photo/${anna.user.id}/code.png`
  expect(save(paymentMethods.add, 'https://elsewhere.test/code.png')).toBeTruthy()
  expect(save(paymentMethods.add, 'http://store/uploads/Photo/1/code.png')).toBeTruthy()
  expect(save(paymentMethods.add, own)).toBeUndefined()
  // The edit finds its account by this id, which only the book knows.
  const { id } = c2c.paymentMethods.of(anna.user.id).find(({ payType }) => payType === 2) ?? {}
  expect(save(paymentMethods.edit, own, String(id))).toBeUndefined()
})
