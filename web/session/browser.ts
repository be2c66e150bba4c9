/**
 * Reads the user agent with regular expressions, in two ways: getSystem gives independent flags,
 * several of which can be true at once, while readBrowserInfo picks one browser and one system
 * from the tables. Both test their patterns here, against the user agent at the time of the call.
 * The patterns have no g flag, so a repeated test starts at the beginning of the text again.
 */
const matches = (pattern: RegExp) => pattern.test(navigator.userAgent)

export const getSystem = () => ({
  isAndroid: matches(/Android|Adr/),
  isiOS: matches(/\(i[^;]+;( U;)? CPU.+Mac OS X|iphone|iPhone/),
  isBaiduBrowser: matches(/baidubrowser/),
  isQQBrowser: matches(/MQQBrowser/),
  isUCBrowser: matches(/UCBrowser/),
  isChrome: matches(/Chrome/),
  isOPPO: matches(/OPM/),
})

type Detection = [name: string, mark: RegExp, version?: RegExp]

/** The last match wins: most browsers also name others in their user agent. */
const browsers: Detection[] = [
  ['360', /360SE/],
  ['Chrome', /Chrome/, /Chrome\/([^ ]*)/],
  ['IE', /MSIE/],
  ['Firefox', /Firefox/, /Firefox\/(.*)/],
  ['Safari', /Version\/[\d.]+.*Safari/, /Version\/([^ ]*)/],
  ['QQBrowser', /QQ/, /Version\/([^ ]*)/],
  ['Edge', /Edg/, /Edg\/([^ ]*)/],
]
/**
 * The last entry is a fixed device name, or a pattern that reads it from the user agent: for
 * Android, the text after Build/. An iPhone also says "like Mac OS X", so a Mac is recognised by
 * Macintosh.
 */
const systems: [...Detection, device: RegExp | string][] = [
  ['iPhone', /iPhone/, /iPhone OS ([^ ]*)/, 'apple'],
  ['iPad', /iPad/, /iPad; CPU OS ([^ ]*)/, 'iPad'],
  ['Android', /Android/, /Android ([^;]*)/, /^[^(]*\([^;)]*; [^;)]*; [^;)]* Build\/([^;)]*)/],
  ['Windows', /Windows/, /Windows NT ([^;]*)/, 'Window'],
  ['Mac', /Macintosh/, /Mac OS X ([^)]*)/, 'Mac'],
]

export function readBrowserInfo() {
  // Gives the first group of the pattern, or an empty text when there is no pattern or no match.
  const read = (pattern?: RegExp) => pattern?.exec(navigator.userAgent)?.[1] ?? ''
  const browser = browsers.findLast(([, mark]) => matches(mark))
  const system = systems.findLast(([, mark]) => matches(mark))
  const device = system?.[3]
  // Without a version pattern of its own, a browser reports that of the one it imitates.
  const versions = browsers.filter(([, mark, version]) => version && matches(mark))
  return {
    browserName: browser?.[0] ?? '',
    browserVersion: read(versions.at(-1)?.[2]),
    osName: system?.[0] ?? '',
    osVersion: read(system?.[2]),
    deviceName: typeof device === 'string' ? device : read(device),
  }
}
