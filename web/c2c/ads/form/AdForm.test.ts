/*
 * Mounts the form with an existing ad and stubbed responses, and submits it once. A seller with
 * locked coins has to stay at the first button and get a notice, while a buyer with the same lock
 * reaches the button that publishes.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, onTestFinished, test } from 'vitest'
import { routeLocationKey } from 'vue-router'
import { notice } from '../../../page/toast'
import { setPageLanguage } from '../../../session/dictionary'
import { testMemberPage } from '../../../verification/testing'
import AdForm from './AdForm.vue'

const card = { receiveId: 11, payType: 1, payTypeName: 'Bank card' }
/**
 * These terms are valid: 100 coins at a price of 7 make 700, which is also the largest order.
 */
const ad = {
  advertiseNo: 'A1',
  coinUnit: 'USDT',
  frenchCurrency: 'CNY',
  priceType: 1,
  coinPrice: 7,
  remainAmount: 100,
  minLimit: 100,
  maxLimit: 700,
  ctcPayTypeList: [{ ...card, receiveInfos: [card] }],
}
/**
 * No market price and no order limits are given, so they can't reject the ad. The balance of 1000
 * covers the 100 coins of the seller.
 */
const bounds = {
  coinSelectVOS: [{ unit: 'USDT', exchangeBalance: 1000 }],
  frenchCurrencyVOS: [],
  priceTypeSelectVOS: [],
}
const lockedMember = {
  id: 1,
  phoneVerified: 1,
  realVerified: 1,
  allowWithdrawal: false,
  allowWithdrawalCountdown: 7200,
}

const noticeText = () => notice.value?.text ?? ''

test.each([
  ['stops a seller whose coins are locked', 1, 'Next', /2 h/],
  ['lets a buyer with a lock continue', 0, 'Publish', /^$/],
])('%s before the last step', async (_, advertiseDirection, button, text) => {
  // The notice is shared between the cases, so the text of the seller's case would otherwise still
  // be there for the buyer's.
  notice.value = undefined
  testMemberPage({
    '/uc/approve/security/setting': { code: 0, data: lockedMember },
    'order-config-select': { code: 0, data: bounds },
    'pay-and-receive-list': { code: 0, data: ad.ctcPayTypeList },
    'my-advertise/detail': { code: 0, data: { ...ad, advertiseDirection } },
  })
  await setPageLanguage('en_US')
  const route = { query: { orderNo: 'A1' }, params: {} }
  const screen = mount(AdForm, {
    attachTo: document.body,
    global: { provide: { [routeLocationKey as symbol]: route } },
  })
  onTestFinished(() => screen.unmount())
  // Lets the stubbed responses arrive and fill the form before it is submitted.
  await flushPromises()
  await screen.get('form').trigger('submit')
  await flushPromises()
  expect(screen.get('form [type=submit]').text()).toBe(button)
  expect(noticeText()).toMatch(text)
})
