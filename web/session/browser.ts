
const says = (pattern: RegExp) => pattern.test(navigator.userAgent)

/** Detects the system and the browser from the user agent. */
export const getSystem = () => ({
  isAndroid: says(/Android|Adr/),
  isiOS: says(/\(i[^;]+;( U;)? CPU.+Mac OS X|iphone|iPhone/),
  isBaiduBrowser: says(/baidubrowser/),
  isQQBrowser: says(/MQQBrowser/),
  isUCBrowser: says(/UCBrowser/),
  isChrome: says(/Chrome/),
  isOPPO: says(/OPM/),
})

type Reading = [name: string, mark: RegExp, version?: RegExp]

/** The last match wins: most browsers also name others in their user agent. */
const browsers: Reading[] = [
  ['360', /360SE/],
  ['Chrome', /Chrome/, /Chrome\/([^ ]*)/],
  ['IE', /MSIE/],
  ['Firefox', /Firefox/, /Firefox\/(.*)/],
  ['Safari', /Version\/[\d.]+.*Safari/, /Version\/([^ ]*)/],
  ['QQBrowser', /QQ/, /Version\/([^ ]*)/],
  ['Edge', /Edg/, /Edg\/([^ ]*)/],
]
const systems: [...Reading, device: RegExp | string][] = [
  ['iPhone', /iPhone/, /iPhone OS ([^ ]*)/, 'apple'],
  ['iPad', /iPad/, /iPad; CPU OS ([^ ]*)/, 'iPad'],
  ['Android', /Android/, /Android ([^;]*)/, /^[^(]*\([^;)]*; [^;)]*; [^;)]* Build\/([^;)]*)/],
  ['Windows', /Windows/, /Windows NT ([^;]*)/, 'Window'],
  ['Mac', /Macintosh/, /Mac OS X ([^)]*)/, 'Mac'],
]

export function browserInfo() {
  const read = (pattern?: RegExp) => pattern?.exec(navigator.userAgent)?.[1] ?? ''
  const browser = browsers.findLast(([, mark]) => says(mark))
  const system = systems.findLast(([, mark]) => says(mark))
  const device = system?.[3]
  // Without a version pattern of its own, a browser reports that of the one it imitates.
  const versions = browsers.filter(([, mark, version]) => version && says(mark))
  return {
    browserName: browser?.[0] ?? '',
    browserVersion: read(versions.at(-1)?.[2]),
    osName: system?.[0] ?? '',
    osVersion: read(system?.[2]),
    deviceName: typeof device === 'string' ? device : read(device),
  }
}
