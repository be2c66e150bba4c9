/*
 * Turns the shell's requests about the platform's user into calls of platform endpoints and keeps
 * nothing between them. All but one go through `call`; deleting a user goes through `send`,
 * because there the caller must learn that no answer came. Arguments become named fields, and two
 * methods first reshape the object they are given.
 */
import type { FieldsOf } from '@common/backend/endpoint'
import { platform } from '@common/backend/platform'
import { httpRequest } from '../lib/httpRequest'

const { call, send } = httpRequest

/** The platform's own user and its levels. Success is code 200 here. */
export class userService {
  static login = (user: string, password: string) => call(platform.login, { user, password })
  static register = (user: string, password: string) => call(platform.register, { user, password })
  static verifyRegister = (email: string, verifyCode: string) =>
    call(platform.verifyRegister, { email, verifyCode })
  static sendVerifyCodeForPassword = (email: string, type = 1) => call(platform.sendCode, { email, type })
  /**
   * The code travels with the password in one request to `resetPassword`; no separate step here
   * checks the code alone.
   */
  static verifyPassword = (email: string, verifyCode: string, password: string) =>
    call(platform.resetPassword, { email, verifyCode, password })
  static logout = () => call(platform.logout)
  static wallet = (tradeType = 1, type = 3) => call(platform.wallet, { tradeType, type })
  static bindExchangeCode = (exchangeCode: string) => call(platform.bindExchangeCode, { exchangeCode })
  /** Rejects when nobody answers: an account isn't gone before the platform says so. */
  static delete = (id: number | string) => send(platform.deleteUser, { id })
  static userInfo = () => call(platform.userInfo)
  /**
   * Picks out two fields, so whatever else the caller's object holds isn't sent.
   */
  static modifyUserInfo = ({ avatar, nickname }: FieldsOf<typeof platform.modifyUserInfo>) =>
    call(platform.modifyUserInfo, { avatar, nickname })
  static hotWallet = () => call(platform.hotWallet)
  static hotAddress = () => call(platform.hotAddress)
  static flowList = (page: number, limit: number) => call(platform.flowList, { page, limit })
  static rakeList = (page: number, limit: number) => call(platform.rakeList, { page, limit })
  static flowHotList = (page: number, limit: number) => call(platform.flowHotList, { page, limit })
  static buyVip = (level: number) => call(platform.buyVip, { level })
  static vipList = () => call(platform.vipList)
  static vipConfig = () => call(platform.vipConfig)
  /**
   * `channelId` is taken out before the rest is spread, so an explicit `undefined` becomes 0 too
   * instead of overwriting the default.
   */
  static addUser = ({ channelId = 0, ...user }: Partial<FieldsOf<typeof platform.addUser>>) =>
    call(platform.addUser, { ...user, channelId })
}
