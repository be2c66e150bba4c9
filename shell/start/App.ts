/*
 * Starts what the app needs once it runs and ties it to the foreground, the background and the
 * network. `onLaunch` sets up the lasting parts and then calls `onShow` itself, which starts the
 * repeated session check; `onHide` stops it. The loaded version, configuration and rates go into
 * the root store.
 */
import { setRepeatDialog } from '@common/async/outcome'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { installNumberMethods } from '@common/publicApi/methods'
import { routes } from '@common/routes'
import { callPlatform } from '../requests/platform'
import { call } from '../requests/exchange'
import { outbox } from '../requests/outbox'
import { account } from '@common/backend/account'
import { platform } from '@common/backend/platform'
import { uuid } from '@common/records/ids'
import { bus, pages, phone, runWhenIdle } from '@kit'
import { handleLaunchArguments } from './launch'
import { parseRecord } from '@common/records/json'
import { loadBaseConfig, type ReportPoint } from '../requests/lines'
import { schedulePrompt } from '../home/homePrompts'
import { showOrderNotices } from '../home/notices/orderNotices'
import { findPaidSalePrompt } from '../home/notices/paidSale'
import { payOutClaims } from '../home/promotions/payOutClaims'
import { showWelcomePopups } from '../home/promotions/showWelcomePopups'
import { findOfferPrompt } from '../home/promotions/findOfferPrompt'
import { relayMarkets } from '../realtime/relay'
import { useAnalysisStore } from '../session/analysis'
import { useLineWatch } from '../session/lineWatch'
import { useRootStore } from '../session/root'
import { confirm } from '../views/dialog/confirm'
import { popups } from '../views/popups'

/** Loaded after the first screen. */
export class App {
  /**
   * Shared by `onShow` and `onHide`, so that at most one interval runs.
   */
  private sessionCheck?: ReturnType<typeof setInterval>

  onLaunch(): void {
    installNumberMethods()
    const { runtime, network } = phone
    // Created once and then kept, so the phone has the same id at later starts.
    if (!deviceStorage.phoneId.get()) deviceStorage.phoneId.set(uuid())
    runtime.lockPortrait()
    void this.updateVersion()
    void this.whenOnline(() => this.refreshConfig('Home'))
    network.onChange(({ connected }) => {
      // Losing the network needs no action; the loading starts again when a connection is
      // reported.
      if (!connected) return
      this.refreshConfig('Network')
      // At the start, `main.ts` has found a line already.
      const root = useRootStore()
      // A line that the user has fixed is not replaced by a measured one.
      if (!root.fixedLine()) void root.checkLine()
      void this.init()
    })
    showWelcomePopups()
    useLineWatch()
    useAnalysisStore().init()
    // The interval of `onShow` first fires after five seconds; this check comes earlier, at two.
    setTimeout(() => this.loginCheck(), 2000)
    runWhenIdle(2000, () => this.preloadNextPages())
    setTimeout(() => this.showPrompts(), 2000)
    setRepeatDialog(confirm)
    outbox.resume()
    // Resumed at the start and again after each login.
    bus.on('quon_login', outbox.resume)
    runtime.onForeground(() => this.onShow())
    runtime.onBackground(() => this.onHide())
    this.onShow()
  }

  onShow(): void {
    // `onShow` may run twice without an `onHide` between, as when `onLaunch` has called it.
    // Without this the older interval would go on with nothing left to stop it.
    clearInterval(this.sessionCheck)
    this.sessionCheck = setInterval(() => this.loginCheck(), 5000)
    setTimeout(handleLaunchArguments, 200)
    // The version is set in the store before the configuration is requested.
    void this.whenOnline(() => this.updateVersion().then(() => this.init()))
    bus.emit('app_show')
    useAnalysisStore().resume()
  }

  onHide(): void {
    // Otherwise a link left over from this visit could be handled when the user comes back.
    phone.runtime.clearLaunchArguments()
    clearInterval(this.sessionCheck)
  }

  /**
   * Users mostly open a pair next, or trade. The dialog has to open without a connection, since it reports lost ones.
   */
  private preloadNextPages(): void {
    pages.prepare(popups.dialog.path)
    relayMarkets()
    pages.prepare(routes.markets.pair.path)
    pages.prepare(routes.markets.quote.path)
    pages.prepare(routes.trading.contract.path)
  }

  private showPrompts(): void {
    showOrderNotices()
    payOutClaims()
    // Gets the functions themselves, not their results.
    schedulePrompt(findPaidSalePrompt, findOfferPrompt)
  }

  private async updateVersion(): Promise<void> {
    const version = await phone.runtime.installedVersion()
    useRootStore().setVersion(version)
    deviceStorage.version.set(version)
  }

  /** An expired session ends with the response, as for every other request. */
  private loginCheck(): void {
    // Without a token there is no session to check, so a guest sends nothing.
    if (deviceStorage.token.get()) void call(account.checkLogin)
  }

  async init(): Promise<void> {
    const { data } = await callPlatform(platform.lumoConfig)
    // Missing data becomes the text "undefined", which is no JSON, so the earlier configuration
    // stays.
    const config = parseRecord(String(data))
    if (config) useRootStore().setAppConfig(config)
  }

  async baseConfig(): Promise<void> {
    const root = useRootStore()
    const config = await loadBaseConfig(root.ossUrl)
    // A failed load leaves the configuration in the store as it was.
    if (config) root.setBaseConfig(config)
  }

  private refreshConfig(point: ReportPoint['point']): void {
    void this.baseConfig()
    const root = useRootStore()
    void root.updateAllCurrencyRate()
    void root.postLog({ point })
  }

  private async whenOnline(action: () => void): Promise<void> {
    // Without a network the action is dropped, not queued; the listener in `onLaunch` loads the
    // data once there is a connection.
    if ((await phone.network.type()) !== 'none') action()
  }
}
