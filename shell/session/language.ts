/** `systemLanguage` is a code such as "zh-Hans-CN". Vietnamese has to be chosen by hand. */
export function languageOf(systemLanguage: string): string {
  const [language = '', region = ''] = systemLanguage.split('-')
  const tag = `${language}-${region}`
  if (tag.includes('Hans') || tag === 'zh-CN') return 'zh_CN'
  if (tag.includes('en')) return 'en_US'
  return /ko-kr|kor/i.test(tag) ? 'ko_KR' : 'zh_TW'
}
