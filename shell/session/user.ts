/*
 * Holds the member's data, their settings and the shortcuts of the home page, and opens the pages
 * behind those shortcuts. `clickTab` turns a code into an address and passes it on, through
 * `openForMembers` if a login is needed.
 */
import { memberStorage } from '@common/runtime/deviceStorage'
import type { ExchangeUser, PlatformUser, SecurityRecord } from '@common/records/member'
import { helpSitePage } from '@common/help/site'
import { routes } from '@common/routes'
import { pages } from '@kit'
import { defineStore } from 'pinia'
import { useI18nStore, useTexts } from './i18n'
import { catalogues, defaultList, screens, type Shortcut } from './shortcuts'

/** Callers also save on the device what they set here. */
export const useUserStore = defineStore('user', {
  state: () => ({
    quonUserInfo: {} as Partial<ExchangeUser>,
    /** The member or, after their session has expired, the last one: open pages hold what they have entered. */
    pagesOwner: undefined as number | undefined,
    userInfo: {} as Partial<PlatformUser>,
    userSetting: {} as Partial<SecurityRecord>,
    serviceList: defaultList,
    defaultList,
    ...catalogues,
    addHomeService: true,
    /** The page that a guest wanted to open, until the login page takes it over. */
    wantedPage: '',
  }),

  getters: {
    // Either identifier will do; the empty record of a guest has neither.
    isLoggedIn: ({ quonUserInfo }) => Boolean(quonUserInfo.id || quonUserInfo.uid),
  },

  actions: {
    setQuonUserInfo(user: Partial<ExchangeUser>) {
      this.quonUserInfo = user
      // Setting an empty record, as for a guest, keeps the previous owner instead of clearing it.
      this.pagesOwner = user.id ?? this.pagesOwner
    },
    setUserInfo(user: Partial<PlatformUser>) {
      this.userInfo = user
    },
    clearUserInfo() {
      this.userInfo = {}
    },
    setUserSetting(setting: Partial<SecurityRecord>) {
      this.userSetting = setting
    },
    setServiceList(list: Shortcut[]) {
      this.serviceList = list
    },
    setHomeService(isShown: boolean) {
      this.addHomeService = isShown
    },
    resetService() {
      this.serviceList = this.defaultList
    },
    switchHomeService(isShown: boolean) {
      this.addHomeService = isShown
    },

    restoreServices(id: number) {
      const { shortcuts, showsShortcuts } = memberStorage({ id })
      const arranged = shortcuts.get()
      // Copied, so the store's list is not the array that the storage handed out. Without a stored
      // arrangement the current list stays.
      if (arranged) this.serviceList = [...arranged]
      // The stored choice can switch the shortcuts off but not on again: false stays false,
      // whatever is stored.
      this.addHomeService &&= showsShortcuts.get()
    },

    clickTab({ code, needLogin }: Shortcut) {
      // `screens` comes first. The help pages are built at the click, because their address
      // depends on the current language.
      const page = screens[code] ?? helpPage(code) ?? ''
      if (needLogin) this.openForMembers(page)
      else pages.open(page)
    },

    openForMembers(address: string) {
      if (this.isLoggedIn) return pages.open(address)
      // Set before the login page opens, so that the page finds it there.
      this.wantedPage = address
      pages.open(routes.auth.login())
    },
  },
})

function helpPage(code: string): string | undefined {
  const { langCode } = useI18nStore()
  const texts = useTexts().value
  if (code === 'notice') return helpSitePage(langCode, 'notices', texts.noticeCenter)
  if (code === 'help') return helpSitePage(langCode, undefined, texts.service.help)
  return undefined
}
