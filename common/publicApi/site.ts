import type { Pair } from '../records/markets'
import { form, get } from '../backend/endpoint'

interface InLanguage {
  langCode?: string
}
interface Banners extends InLanguage {
  source: number
}

/** What the exchange offers to its web site beside the app. No screen of the app asks for any of it. */
export const site = {
  toDownAppPage: get<InLanguage>('/config/toDownAppPage'),
  getSysLangDicInfo: get('/config/getSysLangDicInfo'),
  findWordsByLang: get<InLanguage & { sourceType: string }>('/config/findWordsByLang'),
  getSiteIcon: get('/config/getSiteIcon'),
  indexImg: get('/config/indexImg'),
  downApp: get<{ appfileKey: string }>('/config/downApp'),
  getTradeNodeContent: get<InLanguage & { type: string }>('/config/downApp'),
  getConfigInfo: get<InLanguage>('/config/getConfigInfo'),
  mainCoinQuotes: get<{ language: string }>('/config/getConfigInfo'),
  banner: get<Banners>('/config/banner'),
  bannerPropaganda: get<Banners>('/config/bannerPropaganda'),
  minibanner: get<Banners>('/config/minibanner'),
  hryIndex: get('/config/hryIndex'),
  getExchangeCountryDicInfo: get('/config/getExchangeCountryDicInfo'),
  areaList: get('/config/bankList'),
  initGT: get('/uc/start/captcha'),
  validateGT: form<Record<string, string>>('/gt/validate'),
  pageShow: form<InLanguage & { limit: number; offset: number; categoryId?: number; pId?: number }>(
    '/article/pageShow',
  ),
  contractSymbol: form<{ coinCode: Pair }>('/view/contractedone/getContractedOneDataApi'),
  checkedId: form<{ cardType: number; idCard: string; realName: string }>('/uc/approve/kyc/check-id'),
  awsFaceLiveness: form('/uc/approve/kyc/liveness'),
  getAwsFaceLivenessSocre: form<{ sessionId: string }>('/uc/approve/kyc/liveness-result'),
}
