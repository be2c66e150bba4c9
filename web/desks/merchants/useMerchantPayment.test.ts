/*
 * Runs a merchant payment from the filled-in form through the check to the final request, once
 * accepted and once refused. It makes sure that the payment uses the values that were checked, and
 * that these are kept only if it fails.
 */
import type { Country } from '@common/records/member'
import { webTexts } from '@common/texts/web'
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { loadNumberFormats } from '../../fields/account/phoneNumber'
import { notice } from '../../page/toast'
import { testMemberPage } from '../../verification/testing'
import { useRootStore } from '../../session/rootStore'
import { openScreen } from '../../testing'
import { useMerchantPayment } from './useMerchantPayment'

// The last two columns are the message shown and the amount still held afterwards: nothing after a
// success, 12.5 after a refusal, so the user can try again.
test.each([
  ['succeeds', { code: 0 }, 'Paid', undefined],
  ['is refused', { code: 5, msg: 'Wrong code' }, 'Wrong code', '12.5'],
])('sends the checked values in a payment that %s', async (_, response, message, remainingAmount) => {
  const sent = testMemberPage({
    '/uc/pay/merchant-transfer-check': { code: 0 },
    '/uc/pay/merchant-transfer': response,
  })
  useRootStore().setLanguage(webTexts('en'))
  // Has to finish before the number is entered, as its leading zero is expected to be gone in the
  // request.
  await loadNumberFormats()
  const { account, typed, check, checked, pay } = openScreen(useMerchantPayment)
  account.country = { areaCode: '44', twoCode: 'GB' } as Country
  account.tel = '07911123456'
  Object.assign(typed, { amount: '12.5', remark: 'Tea', merchant: 2 })
  await check()
  // Changes every field after the check. None of these values may reach the payment.
  Object.assign(typed, { amount: '900', remark: '', merchant: 1 })
  await pay({ mail: '1', phone: '2', google: '3' })
  await flushPromises()
  expect([notice.value?.text, checked.value?.amount]).toEqual([message, remainingAmount])
  // The payment is the latest request, as the check was sent before it.
  expect((await sent('/uc/pay/merchant-transfer')).at(-1)).toMatchObject({
    areaCode: '44',
    mobile: '7911123456',
    merchantId: 2,
    coinSign: 'DIVE',
    amount: '12.5',
    remark: 'Tea',
    emailCode: '1',
    mobileCode: '2',
    googleCode: '3',
  })
})
