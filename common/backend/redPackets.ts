import { listsParser } from '../records/lists'
import type {
  PacketShare,
  PacketKind,
  PacketOpening,
  ReceivedShare,
  RedPacket,
  PaidClaim,
} from '../records/packets'
import { queryForm, form, get } from './endpoint'

interface PageQuery {
  pageNo: number
  pageSize: number
}
interface RowsPage<Row> {
  records: Row[]
  total: number
}

export const redPackets = {
  /** 1: by mail, 2: by SMS. */
  sendCode: form<{ sendType: 1 | 2 }>('/activity/lucky-money/send-verification-code'),
  /** Code 501: the verification code is wrong. */
  create: form<NewRedPacket, RedPacket>('/activity/lucky-money/create', {
    tracking: 'repeatable',
    movesMoney: true,
  }),

  one: queryForm<{ luckyMoneyNo: string }, RedPacket>('/activity/lucky-money/detail'),
  openings: queryForm<PageQuery & { luckyMoneyNo: string }, RowsPage<PacketOpening>>(
    '/activity/lucky-money-record/detail',
    { parse: listsParser({ records: [] }) },
  ),
  sent: queryForm<PageQuery, RowsPage<RedPacket>>('/activity/lucky-money/mine', {
    parse: listsParser({ records: ['luckyMoneyNo'] }),
  }),
  received: queryForm<PageQuery, RowsPage<ReceivedShare>>('/activity/lucky-money-record/receive', {
    parse: listsParser({ records: [] }),
  }),

  /** Pays out the share at once. */
  openByCode: form<{ password: string }, PacketShare>('/activity/lucky-money/password/open', {
    tracking: 'once',
    movesMoney: true,
  }),

  // Links are also opened by people without an account. `secret` identifies their phone.

  /** Code 1002: the packet can only be opened with its code. */
  shared: get<SharedPacket, Pick<RedPacket, 'type' | 'username'>>('/activity/lucky-money/share', {
    defaults: {
      isLogin: false,
    },
  }),
  /** Reserves a share for the phone until the user has logged in. */
  openShared: form<SharedPacket, PacketShare & { luckyMoneyKey: string }>(
    '/activity/lucky-money/share/open',
    {
      defaults: {
        isLogin: false,
      },
    },
  ),
  /** Pays out the reserved share, once. */
  settle: form<{ luckyMoneyKey: string; secret: string }, PaidClaim>('/activity/lucky-money/secret/settle', {
    movesMoney: true,
  }),
}

interface SharedPacket {
  luckyMoneyNo: string
  secret: string
  isLogin?: boolean
}

export interface NewRedPacket {
  coin: string
  /** The number of shares. */
  number: string
  totalAmount: string
  /** In days. */
  expiration: string
  /** 1: everyone can open it, 2: only new members. */
  openType: '1' | '2'
  openTypeText: string
  type: `${PacketKind}`
  typeText: string
  password?: string
  /** Only friends invited by the sender can open it. */
  onlyInvite?: boolean
  onlyInviteCheck: false
  emailCode?: string
  phoneCode?: string
  googleCode?: string
}
