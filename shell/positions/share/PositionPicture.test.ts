/*
 * Mounts the share picture and the card of a closed position with the same record and expects both
 * to cut the ROI to two decimals.
 */
import type { PositionHistory, ShareCard } from '@common/records/orders'
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { useI18nStore } from '../../session/i18n'
import { testShell } from '../../testing'
import ClosedCard from '../cards/ClosedCard.vue'
import PositionPicture from './PositionPicture.vue'

// Rounding would show +100.00% and -6.29% here.
test.each([
  [99.9987, '+99.99%'],
  [-6.2899, '-6.28%'],
])('shares an ROI of %s with the digits of the position card', async (profitRate, text) => {
  testShell()
  await useI18nStore().setLangCode('en_US')
  const record = { symbol: 'BTC/USDT', direction: 'BUY', profitRate } as PositionHistory & ShareCard
  const picture = mount(PositionPicture, { props: { data: record, link: '' } })
  expect(picture.get('.rate').text()).toBe(text)
  expect(mount(ClosedCard, { props: { record } }).text()).toContain(text)
})
