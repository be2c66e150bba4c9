/*
 * Mounts the order book beside a form, first without a book, then changes the unit and delivers
 * one price per side.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { useI18nStore } from '../session/i18n'
import { testShell } from '../testing'
import FormOrderBook from './FormOrderBook.vue'

// A fixed row count keeps the expected list independent of measured layout.
vi.mock('./useFittingRows', () => ({ useFittingRows: () => shallowRef(4) }))

test('shows prices on both sides once the book has loaded', async () => {
  testShell()
  await useI18nStore().setLangCode('en_US')
  const view = mount(FormOrderBook, {
    props: { market: 'contract', lastPrice: '', priceScale: 0, quote: 'USDT', unitName: 'BTC' },
  })
  await view.setProps({ unitName: 'Cont' })
  await view.setProps({ book: { asks: [{ price: 101, amount: 1 }], bids: [{ price: 100, amount: 2 }] } })
  // Price and amount run together: '1011' is 101 and 1, '1002' is 100 and 2. The outer row of each
  // side has no data.
  expect(view.findAll('li').map((row) => row.text())).toEqual(['----', '1011', '1002', '----'])
})
