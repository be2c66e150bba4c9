/*
 * Describes the device from what the browser reports. The user agent is parsed once, while the
 * pixel ratio and the screen measures are getters that read the current value at each access.
 * Copying or spreading the result would freeze them.
 */
import type { SystemFacts } from '../phone'

/** Measured by `kit/screen`. May change while the app runs. */
export type ScreenMeasures = Pick<
  SystemFacts,
  'screenWidth' | 'screenHeight' | 'windowHeight' | 'statusBarHeight' | 'safeAreaBottom'
>

export function browserSystem(measures: ScreenMeasures): SystemFacts {
  const { userAgent, language = '' } = navigator
  return {
    ...deviceFacts(userAgent),
    userAgent,
    osLanguage: language,
    appLanguage: language,
    get pixelRatio() {
      return devicePixelRatio
    },
    get screenWidth() {
      return measures.screenWidth
    },
    get screenHeight() {
      return measures.screenHeight
    },
    get windowHeight() {
      return measures.windowHeight
    },
    get statusBarHeight() {
      return measures.statusBarHeight
    },
    get safeAreaBottom() {
      return measures.safeAreaBottom
    },
  }
}

/** Desktop browsers count as iPhones, since they lack what only Android phones have. */
export function deviceFacts(
  userAgent: string,
): Pick<SystemFacts, 'platform' | 'osName' | 'osVersion' | 'brand' | 'model'> {
  if (/Android|Adr/.test(userAgent)) {
    // `Android 13; X1 Build/5)` gives version `13` and model `X1`, once the build is cut off
    // below. An agent with only `Adr` leaves both empty.
    const [, version = '', model = ''] = /Android ([^;)]+)(?:; ([^;)]+))?/.exec(userAgent) ?? []
    return {
      platform: 'android',
      osName: 'android',
      osVersion: version,
      brand: 'android',
      model: model.replace(/ Build\/.*/, ''),
    }
  }
  // `(iPhone; CPU iPhone OS 17_2 like Mac OS X)` gives model `iPhone` and version `17.2`. Desktop
  // agents lack the `like Mac` part, so their version stays empty.
  const [, model = 'browser'] = /\((iPhone|iPad|Macintosh|Windows|X11)/.exec(userAgent) ?? []
  const [, version = ''] = /OS (\d+(?:_\d+)*) like Mac/.exec(userAgent) ?? []
  return {
    platform: 'ios',
    osName: 'ios',
    osVersion: version.replaceAll('_', '.'),
    brand: 'apple',
    model,
  }
}
