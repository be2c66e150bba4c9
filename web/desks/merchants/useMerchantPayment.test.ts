import { webTexts } from '@common/texts/web'
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { notice } from '../../page/toast'
import { useRootStore } from '../../session/rootStore'
import { openScreen, testPage } from '../../testing'
import { useMerchantPayment } from './useMerchantPayment'

test.each([
  ['is answered', { code: 0 }, 'Paid', undefined],
  ['is refused', { code: 5, msg: 'Wrong code' }, 'Wrong code', '12.5'],
])('a payment that %s is told so, and nobody has to look it up', async (_, answer, told, left) => {
  const requests = testPage(({ url }) => ({
    body: url.includes('/uc/pay/merchant-transfer') ? answer : { code: 0, data: { content: [] } },
  }))
  useRootStore().setLanguage(webTexts('en'))
  const payment = openScreen(useMerchantPayment)
  const order = {
    areaCode: '86',
    mobile: '139',
    merchantId: 1,
    coinSign: 'DIVE',
    amount: '12.5',
    remark: 'Tea',
  }
  payment.checked.value = order
  await payment.pay({ mail: '1', google: '2' })
  await flushPromises()
  expect(notice.value?.text).toBe(told)
  expect(payment.checked.value?.amount).toBe(left)
  const paid = requests.find(({ url }) => url.includes('/uc/pay/merchant-transfer'))
  expect(await paid?.json()).toMatchObject({ ...order, emailCode: '1', googleCode: '2' })
})
