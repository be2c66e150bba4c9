/** The languages that a person can choose, each by its own name. Both halves speak all of them. */
export const languages = [
  { value: 'zh_CN', name: '简体中文' },
  { value: 'en_US', name: 'English' },
  { value: 'ko_KR', name: '한국어' },
  { value: 'zh_TW', name: '繁體中文' },
  { value: 'vi_VN', name: 'Việt' },
]

export const languageName = (langCode: string): string =>
  languages.find(({ value }) => value === langCode)?.name ?? ''
