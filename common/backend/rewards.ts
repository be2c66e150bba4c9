/*
 * Describes the calls for mystery boxes, awards and welfare tasks as typed definitions; nothing is
 * kept here between calls. The three paged lists and the trade tasks have a parser, so a reply
 * that it can't read becomes a failure in `readReply`. The other definitions have none: their data
 * goes on with only number fields converted and `null` removed.
 */
import { listsParser } from '../records/lists'
import type {
  Award,
  BoxPrize,
  ContractTasks,
  ContractTasksProgress,
  MysteryBox,
  NewcomerBenefits,
  NewcomerProgress,
  PastActivity,
  TradeTasks,
  TradeTasksProgress,
} from '../records/rewards'
import { form, get } from './endpoint'

interface PageQuery {
  pageNo?: number
  pageSize?: number
}

/** `pages` is 0 while there are no rows. */
interface RowsPage<Row> {
  records: Row[]
  /**
   * Counts pages, not rows, while the lists of red packets give `total`. A caller has reached the
   * end when `pageNo` is no longer below it.
   */
  pages: number
}

/**
 * `blindBoxNo` ties these calls together: `list` and `unannounced` deliver it, `open` and
 * `markAnnounced` send it back.
 */
export const boxes = {
  list: get<PageQuery, RowsPage<MysteryBox>>('/activity/blind-box/my-blind-box-list', {
    parse: listsParser({ records: ['blindBoxNo', 'blindBoxType'] }),
  }),
  open: form<{ blindBoxNo: string }, BoxPrize>('/activity/blind-box/open-blind-box'),
  /** The latest box that the member hasn't been notified of. */
  unannounced: form<object, Pick<MysteryBox, 'blindBoxNo' | 'blindBoxType'> & { blindBoxTypeName: string }>(
    '/activity/blind-box/last-blind-box',
  ),
  markAnnounced: form<{ blindBoxNo: string }>('/activity/blind-box/blind-box-tips'),
}

/** `awardType` 1: for tasks, 2: for invitations. */
export const awards = get<PageQuery & { awardType: 1 | 2 }, RowsPage<Award>>(
  '/activity/award-detail/award-detail-list',
  { parse: listsParser({ records: [] }) },
)

/**
 * The three GETs with `isReadOnly: false` note something as seen or open a box, so the verb alone
 * doesn't show whether a call has an effect.
 */
export const tasks = {
  newcomerBenefits: get<object, NewcomerBenefits>('/activity/welfare-center/new-member-benefits'),
  newcomerProgress: get<object, NewcomerProgress>('/activity/welfare-center/new-member-benefits-stat'),
  newcomerRewardSeen: get('/activity/welfare-center/new-member-benefits-read', { isReadOnly: false }),
  newcomerEndSeen: get('/activity/welfare-center/new-member-tip-read', { isReadOnly: false }),
  trades: get<object, TradeTasks>('/activity/welfare-center/advanced-task', {
    parse: listsParser({ dailySpotTradeChallenges: ['tradeAmount', 'blindBoxType'] }),
  }),
  tradesProgress: get<object, TradeTasksProgress>('/activity/welfare-center/advanced-task-reward'),
  contracts: get<object, ContractTasks>('/activity/welfare-center/contract-welfare'),
  contractsProgress: get<object, ContractTasksProgress>('/activity/welfare-center/contract-welfare-reward'),
  /** Opens the box of a task. `taskType` is 17 to 19 for deposits, 20 to 22 for trades. */
  openContractBox: get<{ taskType: number }>('/activity/welfare-center/contract-welfare-read', {
    isReadOnly: false,
  }),
  past: get<PageQuery, RowsPage<PastActivity>>('/activity/welfare-center/past-activity-list', {
    parse: listsParser({ records: ['activityName'] }),
  }),
}
