import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import { installDateMethods } from '@common/publicApi/dates'
import { storeClockOffsetIn } from '@common/time/exchangeTime'
import { isDimmed } from '@common/views/dimming'
import { cookies, installPageScript, notifyDimmed } from '@kit/page'
import { watch } from 'vue'
import { expose } from '../page/bridge'
import { keepHandOver, readHandOver } from './handover'
import { startRuntime } from './runtime'
import { startScreens } from './screens'

installPageScript()
installDateMethods()
storeClockOffsetIn(cookies)
startRuntime()
expose('setCookie', cookies.set)
watch(isDimmed, notifyDimmed)

const isTold = location.hash.startsWith('#?')
const handOver = readHandOver(isTold ? location.hash.slice(1) : location.search)
keepHandOver(handOver)
if (isTold || location.search) {
  // Keep only the route, so that no session ends up in reports or logs.
  const route = handOver.route ? `#${handOver.route}` : isTold ? '' : location.hash
  history.replaceState(null, '', location.pathname + route)
}

void startScreens(handOver)
