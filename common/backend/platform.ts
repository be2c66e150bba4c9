import { get, json } from './endpoint'

/** The platform back end: configuration, packages and the platform's own user. Success is code 200 here. */
export const platform = {
  lumoConfig: get<object, string>('/api/lumoConfig'),
  /** Has the member ever let a robot trade? */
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
