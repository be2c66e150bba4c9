import { deviceStorage } from '@common/runtime/deviceStorage'
import { installNumberMethods } from '@common/publicApi/methods'
import { routes } from '@common/routes'
import { callPlatform } from '../requests/platform'
import { call } from '../requests/exchange'
import { confirmRepeatsBy, outbox } from '../requests/outbox'
import { account } from '@common/backend/account'
import { platform } from '@common/backend/platform'
import { uuid } from '@common/records/ids'
import { bus, pages, phone, runWhenIdle } from '@kit'
import { handleLaunchArguments } from './launch'
import { parseRecord } from '@common/records/json'
import { loadBaseConfig, type ReportPoint } from '../requests/lines'
import { schedulePrompt } from '../home/homePrompts'
import { showOrderNotices } from '../home/notices/orderNotices'
import { findPaidSale } from '../home/notices/paidSale'
import { payOutShares } from '../home/promotions/foundShares'
import { greetNewcomers } from '../home/promotions/greetings'
import { findOffer } from '../home/promotions/promotions'
import { relayMarkets } from '../realtime/relay'
import { useAnalysisStore } from '../session/analysis'
import { useLineWatch } from '../session/lineWatch'
import { useRootStore } from '../session/root'
import { confirm } from '../views/dialog/confirm'

/**
 * The app as a whole: what it does once, each time it comes to the foreground, and while it is there. It comes
 * after the first picture; what that needs is in `start.ts`.
 */
export class App {
  private sessionCheck?: ReturnType<typeof setInterval>

  onLaunch(): void {
    installNumberMethods()
    const { runtime, network } = phone
    if (!deviceStorage.phoneId.get()) deviceStorage.phoneId.set(uuid())
    runtime.lockPortrait()
    void this.takeVersion()
    void this.whenOnline(() => this.catchUp('Home'))
    network.onChange(({ connected }) => {
      if (!connected) return
      this.catchUp('Network')
      // At the start it has been found before all else.
      const root = useRootStore()
      if (!root.fixedLine()) void root.checkLine()
      void this.init()
    })
    greetNewcomers()
    useLineWatch()
    useAnalysisStore().init()
    setTimeout(() => this.loginCheck(), 2000)
    // A trader who taps meanwhile needs the phone for something else.
    runWhenIdle(2000, () => this.prepareNextTaps())
    setTimeout(() => this.bringNews(), 2000)
    confirmRepeatsBy(confirm)
    outbox.resume()
    bus.on('quon_login', outbox.resume)
    runtime.onForeground(() => this.onShow())
    runtime.onBackground(() => this.onHide())
    this.onShow()
  }

  onShow(): void {
    clearInterval(this.sessionCheck)
    this.sessionCheck = setInterval(() => this.loginCheck(), 5000)
    setTimeout(handleLaunchArguments, 200)
    void this.whenOnline(() => this.takeVersion().then(() => this.init()))
    bus.emit('app_show')
    useAnalysisStore().resume()
  }

  onHide(): void {
    phone.runtime.clearLaunchArguments()
    clearInterval(this.sessionCheck)
  }

  /** Most people open a pair next, or trade. */
  private prepareNextTaps(): void {
    relayMarkets()
    pages.prepare(routes.markets.pair.path)
    pages.prepare(routes.markets.quote.path)
    pages.prepare(routes.trading.contract.path)
  }

  /** What comes up by itself, wherever somebody is. */
  private bringNews(): void {
    showOrderNotices()
    payOutShares()
    schedulePrompt(findPaidSale, findOffer)
  }

  /** The built-in version holds until the runtime has answered. */
  private async takeVersion(): Promise<void> {
    const version = await phone.runtime.installedVersion()
    useRootStore().setVersion(version)
    deviceStorage.version.set(version)
  }

  /** Does the exchange still know the session? If not, its answer ends it, like every answer that says so. */
  private loginCheck(): void {
    if (deviceStorage.token.get()) void call(account.checkLogin)
  }

  /** Loads the app's configuration: JSON text inside the answer, read as data. */
  async init(): Promise<void> {
    const { data } = await callPlatform(platform.lumoConfig)
    const config = parseRecord(String(data))
    if (config) useRootStore().setAppConfig(config)
  }

  /** The configuration of the object store. Best effort: without an answer the last one stays. */
  async baseConfig(): Promise<void> {
    const root = useRootStore()
    const config = await loadBaseConfig(root.ossUrl)
    if (config) root.setBaseConfig(config)
  }

  /** What may have changed while there was no connection. */
  private catchUp(point: ReportPoint['point']): void {
    void this.baseConfig()
    const root = useRootStore()
    void root.updateAllCurrencyRate()
    void root.postLog({ point })
  }

  private async whenOnline(act: () => void): Promise<void> {
    if ((await phone.network.type()) !== 'none') act()
  }
}
