/*
 * Checks that saving sends the typed number and bank under the backend's names, with the phone
 * code as `mobileCode`.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { testMemberPage } from '../../verification/testing'
import { openScreen } from '../../testing'
import { useCard } from './useCard'

test('saves the typed card with the verification code', async () => {
  const sent = testMemberPage({ '/otc/bank/bank-detail': { code: 0, data: {} } })
  const { typed, save } = openScreen(useCard)
  // The loaded card overwrites `typed`, so anything typed before it arrives would be lost.
  await flushPromises()
  Object.assign(typed, { number: '6222', bank: 'ICBC' })
  void save({ mail: '', phone: '22', google: '' })
  await flushPromises()
  expect(await sent('/otc/bank/bank-add')).toMatchObject([
    { bankCardNo: '6222', bankName: 'ICBC', mobileCode: '22' },
  ])
})
