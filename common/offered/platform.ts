import { get, json, put, remove } from '../backend/endpoint'

/** The platform's own site, users and their levels. No screen of the app asks for any of it. */
export const platformSite = {
  banner: get<{ positionCode: string }>('/operation'),
  contact: get('/contact'),
  social: get('/social'),
  currencySymbol: get<{ tradeType: number | string }>('/currencySymbol'),
  uploadToken: get<{ businessCode: string; type: string }>('/api/uploadToken'),
  lumoAnalysisHeader: get('/api/lumoAnalysisHeader'),

  login: json<{ user: string; password: string }>('/user/login'),
  register: json<{ user: string; password: string }>('/user/register'),
  verifyRegister: json<{ email: string; verifyCode: string }>('/user/register/verify'),
  sendCode: json<{ email: string; type?: number }>('/user/sendCode', { type: 1 }),
  resetPassword: json<{ email: string; verifyCode: string; password: string }>('/user/resetPassword'),
  logout: json('/user/logout'),
  bindExchangeCode: json<{ exchangeCode: string }>('/user/exchange'),
  wallet: get<{ tradeType?: number; type?: number }>('/user/wallet', { tradeType: 1, type: 3 }),
  deleteUser: remove<{ id: number | string }>('/user/delete/{id}'),
  userInfo: get('/user'),
  modifyUserInfo: put<{ avatar?: string; nickname?: string }>('/user'),
  hotWallet: get('/user/walletHot'),
  hotAddress: get('/user/walletAddress'),
  flowList: get<{ page: number; limit: number }>('/user/rechargeFlow'),
  rakeList: get<{ page: number; limit: number }>('/user/rakeList'),
  flowHotList: get<{ page: number; limit: number }>('/user/flowList'),
  buyVip: json<{ level: number }>('/vip/buy'),
  vipList: get('/vip/list'),
  vipConfig: get('/vip/config'),
}
