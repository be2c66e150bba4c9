import { account } from '@common/backend/account'
import { HttpRequest } from '../lib/httpRequest'

const { call } = HttpRequest

/** Everything about the member's account at the exchange. */
export class UserService {
  static checkLogin = () => call(account.checkLogin)
  static userInfo = () => call(account.userInfo)
  static logout = () => call(account.logout)
  static getUserSaftySetting = () => call(account.userSetting)
}
