import type { Pair } from '../records/markets'
import { form, get } from '../backend/endpoint'

interface LanguageQuery {
  langCode?: string
}
interface Banners extends LanguageQuery {
  source: number
}

export const site = {
  toDownAppPage: get<LanguageQuery>('/config/toDownAppPage'),
  getSysLangDicInfo: get('/config/getSysLangDicInfo'),
  findWordsByLang: get<LanguageQuery & { sourceType: string }>('/config/findWordsByLang'),
  getSiteIcon: get('/config/getSiteIcon'),
  indexImg: get('/config/indexImg'),
  downApp: get<{ appfileKey: string }>('/config/downApp'),
  getTradeNodeContent: get<LanguageQuery & { type: string }>('/config/downApp'),
  getConfigInfo: get<LanguageQuery>('/config/getConfigInfo'),
  mainCoinQuotes: get<{ language: string }>('/config/getConfigInfo'),
  banner: get<Banners>('/config/banner'),
  bannerPropaganda: get<Banners>('/config/bannerPropaganda'),
  minibanner: get<Banners>('/config/minibanner'),
  hryIndex: get('/config/hryIndex'),
  getExchangeCountryDicInfo: get('/config/getExchangeCountryDicInfo'),
  areaList: get('/config/bankList'),
  initGT: get('/uc/start/captcha'),
  validateGT: form<Record<string, string>>('/gt/validate'),
  pageShow: form<LanguageQuery & { limit: number; offset: number; categoryId?: number; pId?: number }>(
    '/article/pageShow',
  ),
  contractSymbol: form<{ coinCode: Pair }>('/view/contractedone/getContractedOneDataApi'),
  checkedId: form<{ cardType: number; idCard: string; realName: string }>('/uc/approve/kyc/check-id'),
  awsFaceLiveness: form('/uc/approve/kyc/liveness'),
  getAwsFaceLivenessSocre: form<{ sessionId: string }>('/uc/approve/kyc/liveness-result'),
}
