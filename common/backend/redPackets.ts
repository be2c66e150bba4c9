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

interface Paged {
  pageNo: number
  pageSize: number
}
interface Counted<Row> {
  records: Row[]
  total: number
}

/** Coins that members send out to many people, with a link, a code or a poster. */
export const redPackets = {
  /** To the member's mail address (1) or phone (2). */
  sendCode: form<{ sendType: 1 | 2 }>('/activity/lucky-money/send-verification-code'),
  /** The code 501 stands for a wrong verification code. */
  create: form<NewRedPacket, RedPacket>('/activity/lucky-money/create', {
    tracking: 'repeatable',
    movesMoney: true,
  }),

  one: queryForm<{ luckyMoneyNo: string }, RedPacket>('/activity/lucky-money/detail'),
  openings: queryForm<Paged & { luckyMoneyNo: string }, Counted<PacketOpening>>(
    '/activity/lucky-money-record/detail',
    { parse: listsParser({ records: [] }) },
  ),
  sent: queryForm<Paged, Counted<RedPacket>>('/activity/lucky-money/mine', {
    parse: listsParser({ records: ['luckyMoneyNo'] }),
  }),
  received: queryForm<Paged, Counted<ReceivedShare>>('/activity/lucky-money-record/receive', {
    parse: listsParser({ records: [] }),
  }),

  /** Pays a share of the packet with this code at once. */
  openByCode: form<{ password: string }, PacketShare>('/activity/lucky-money/password/open', {
    tracking: 'once',
    movesMoney: true,
  }),

  // A link is followed by people who may have no account yet. `secret` names their phone.
  /** What is behind a link; the code 1002 stands for a packet that opens with a code. */
  shared: get<SharedPacket, Pick<RedPacket, 'type' | 'username'>>('/activity/lucky-money/share', {
    defaults: {
      isLogin: false,
    },
  }),
  /** Keeps a share for the phone, until its finder has logged in. */
  openShared: form<SharedPacket, PacketShare & { luckyMoneyKey: string }>(
    '/activity/lucky-money/share/open',
    {
      defaults: {
        isLogin: false,
      },
    },
  ),
  /** Pays the share that was kept for the phone, once. */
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
  /** Of shares. */
  number: string
  totalAmount: string
  /** In days. */
  expiration: string
  /** For everybody (1) or for new members alone (2). */
  openType: '1' | '2'
  openTypeText: string
  type: `${PacketKind}`
  typeText: string
  password?: string
  /** Only friends whom the sender has invited get a share. */
  onlyInvite?: boolean
  onlyInviteCheck: false
  emailCode?: string
  phoneCode?: string
  googleCode?: string
}
