/*
 * Checks that a fresh record reaches both store and storage, and that one arriving after a logout
 * doesn't log the member in again. Each test starts with a member stored on the phone and set in
 * the store.
 */
import { beforeEach, expect, test } from 'vitest'
import type { TestPhone } from '@kit/testing'
import { useUserStore } from './user'
import { testShell } from '../testing'
import { refreshMember } from './refreshMember'

const anna = { id: 7, uid: 'U7', username: 'anna@example.com' }

let phone: TestPhone
beforeEach(() => {
  phone = testShell({ stored: { quon_token: 'token-1', quon_user: JSON.stringify(anna) } })
  useUserStore().setQuonUserInfo(anna)
})

/**
 * A timer fires after the pending promise callbacks, so the answers have been handled by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))

test('updates the member’s record and security settings', async () => {
  // Not awaited, since it can't finish before the answers below are given.
  void refreshMember()
  const renamed = { ...anna, username: 'anna' }
  phone.http.last('/uc/member/my-info').answer({ code: 0, data: renamed })
  phone.http.last('/security/setting').answer({ code: 0, data: { realVerified: 1 } })
  await settled()
  expect(useUserStore().quonUserInfo).toEqual(renamed)
  expect(JSON.parse(phone.storage.get('quon_user'))).toEqual(renamed)
  expect(useUserStore().userSetting).toEqual({ realVerified: 1 })
})

test('ignores a late response after a logout', async () => {
  void refreshMember()
  // The guard is built on the token, so the pending response becomes stale here.
  phone.storage.remove('quon_token')
  useUserStore().setQuonUserInfo({})
  phone.http.last('/uc/member/my-info').answer({ code: 0, data: anna })
  await settled()
  expect(useUserStore().isLoggedIn).toBe(false)
})
