/*
 * Describes the calls to the platform's own site as two tables: one for accounts, wallets and site
 * content, one for articles and help. Each entry joins a request kind, a path and the type of its
 * parameters, and callers pick an entry by its key. Names in braces within a path, such as {id},
 * match a parameter of the same name.
 */
import { get, json, put, remove } from '../backend/endpoint'

/**
 * The same path can serve two entries: userInfo and modifyUserInfo both use "/user" and differ
 * only in the request kind. The paged lists here have no defaults, so their types require `page`
 * and `limit`.
 */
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
  sendCode: json<{ email: string; type?: number }>('/user/sendCode', { defaults: { type: 1 } }),
  resetPassword: json<{ email: string; verifyCode: string; password: string }>('/user/resetPassword'),
  logout: json('/user/logout'),
  bindExchangeCode: json<{ exchangeCode: string }>('/user/exchange'),
  wallet: get<{ tradeType?: number; type?: number }>('/user/wallet', { defaults: { tradeType: 1, type: 3 } }),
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

/**
 * Shared by the two category calls, so a change here affects both.
 */
const firstPage = { page: 1, limit: 20 }

/**
 * ofSection can't use firstPage, because its parameters are called pageNo and pageSize.
 */
export const platformArticles = {
  categories: get<{ page?: number; limit?: number; level?: number; parentId?: number | string }>(
    '/article/category',
    { defaults: firstPage },
  ),
  ofCategory: get<{ categoryId: number | string; page?: number; limit?: number }>(
    '/article/list/{categoryId}',
    { defaults: firstPage },
  ),
  article: get<{ id: number | string }>('/article/{id}'),
  newCoinNotice: get('/api/notice/newCoin'),
  sections: get('/api/help/list'),
  ofSection: get<{ sectionId: number | string; pageNo?: number; pageSize?: number }>('/api/help/article', {
    defaults: {
      pageNo: 1,
      pageSize: 200,
    },
  }),
}
