/** The languages that the app speaks, named as their folders. */
export type Pack = 'en' | 'zh_CN' | 'zh_TW' | 'jp' | 'kor' | 'vn'

const packs = new Map<string, Pack>([
  ['en', 'en'],
  ['en_US', 'en'],
  ['zh_CN', 'zh_CN'],
  ['zh_TW', 'zh_TW'],
  ['jp', 'jp'],
  ['ja_JP', 'jp'],
  ['kor', 'kor'],
  ['ko_KR', 'kor'],
  ['vn', 'vn'],
  ['vi_VN', 'vn'],
])

export const packOf = (langCode: string): Pack => packs.get(langCode) ?? 'zh_CN'
