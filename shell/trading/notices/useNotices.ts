/*
 * Loads the system notices whenever the page is shown and leaves out those already read on this
 * device. Dismissing stores their ids and tells all listeners on the bus to empty their lists, so
 * one dismissal clears the other trading tabs too.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { parseOutsideAddress } from '@common/texts/addresses'
import { succeeded } from '@common/backend/endpoint'
import { articles, type SystemNotice } from '@common/backend/articles'
import { routes } from '@common/routes'
import { bus, pages, usePage } from '@kit'
import { shallowRef } from 'vue'
import { callPlatform } from '../../requests/platform'
import { useTexts } from '../../session/i18n'

declare module '@kit/bus' {
  interface BusEvents {
    /** The notices were dismissed on one of the trading tabs. */
    hide_sys_dialog: void
  }
}

export function useNotices() {
  const t = useTexts()
  const page = usePage()
  const notices = shallowRef<readonly SystemNotice[]>([])

  page.onShow(async () => {
    const response = await callPlatform(articles.systemNotices)
    if (!succeeded(response, 200) || !response.data) return
    // Read after the response has arrived, so notices dismissed during the request are left out as
    // well. Ids are stored as texts, hence the conversion when comparing.
    const readIds = new Set(deviceStorage.readNotices.get())
    notices.value = response.data.filter(({ id }) => !readIds.has(String(id)))
  })
  bus.on('hide_sys_dialog', () => (notices.value = []))

  return {
    notices,
    dismiss(): void {
      // Must come before the event: this page's own listener empties the notices, and no ids would
      // be left to store.
      deviceStorage.readNotices.set([
        ...deviceStorage.readNotices.get(),
        ...notices.value.map(({ id }) => String(id)),
      ])
      bus.emit('hide_sys_dialog')
    },
    open({ html_url }: SystemNotice): void {
      const address = parseOutsideAddress(html_url)
      // A notice without an address that can be parsed does nothing when opened.
      if (!address) return
      pages.open(routes.help.outside({ needHeader: 1, title: t.value.importantTip, url: address }))
    },
  }
}
