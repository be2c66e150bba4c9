/*
 * Wraps the request that settles a shared red packet, sending its key and secret.
 */
import { activities } from '@common/backend/activities'
import { HttpRequest } from '../lib/httpRequest'

const { call } = HttpRequest

/** Promotions of the exchange. */
export class ActivityService {
  static settleShareRedPacket = (luckyMoneyKey: string, secret: string) =>
    call(activities.settleSharedRedPacket, { luckyMoneyKey, secret })
}
