import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import { installDateMethods } from '@common/publicApi/dates'
import { storeClockOffsetIn } from '@common/time/exchangeTime'
import { isDimmed } from '@common/views/dimming'
import { cookies, installPageScript, notifyDimmed } from '@kit/page'
import { watch } from 'vue'
import { expose } from '../page/bridge'
import { saveLaunchSettings, parseLaunchParameters } from './launchParameters'
import { startRuntime } from './runtime'
import { startScreens } from './screens'

installPageScript()
installDateMethods()
storeClockOffsetIn(cookies)
startRuntime()
expose('setCookie', cookies.set)
watch(isDimmed, notifyDimmed)

const isInHash = location.hash.startsWith('#?')
const parameters = parseLaunchParameters(isInHash ? location.hash.slice(1) : location.search)
saveLaunchSettings(parameters)
if (isInHash || location.search) {
  // Keep only the route, so that no session ends up in reports or logs.
  const route = parameters.route ? `#${parameters.route}` : isInHash ? '' : location.hash
  history.replaceState(null, '', location.pathname + route)
}

void startScreens(parameters)
