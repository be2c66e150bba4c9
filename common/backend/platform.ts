import { get, json } from './endpoint'

/** A success has code 200. */
export const platform = {
  lumoConfig: get<object, string>('/api/lumoConfig'),
  /** Whether the member has ever used a trading bot. */
  hasStrategies: get<object, boolean>('/strategy/hasData'),
  checkDodu: get<object, { dodu: boolean; bool: string; text?: string[] }>('/api/dodu'),

  addUser: json<{
    nickname?: string
    memberId?: number
    avatar?: string
    mail?: string
    phone?: string
    channelId?: number
    password?: string
    remark?: string
  }>('/user/add', { defaults: { channelId: 0 } }),
}
