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

interface Paged {
  pageNo?: number
  pageSize?: number
}

/** `pages` is 0 while there are no rows. */
interface Counted<Row> {
  records: Row[]
  pages: number
}

/** Mystery boxes that a member has won. */
export const boxes = {
  list: get<Paged, Counted<MysteryBox>>('/activity/blind-box/my-blind-box-list', {
    parse: listsParser({ records: ['blindBoxNo', 'blindBoxType'] }),
  }),
  open: form<{ blindBoxNo: string }, BoxPrize>('/activity/blind-box/open-blind-box'),
  /** The newest one that the member hasn't been told of; nothing when he knows them all. */
  news: form<object, Pick<MysteryBox, 'blindBoxNo' | 'blindBoxType'> & { blindBoxTypeName: string }>(
    '/activity/blind-box/last-blind-box',
  ),
  /** He knows of it now. */
  told: form<{ blindBoxNo: string }>('/activity/blind-box/blind-box-tips'),
}

/** Everything that a member has been given: for tasks (1), or for invitations (2). */
export const awards = get<Paged & { awardType: 1 | 2 }, Counted<Award>>(
  '/activity/award-detail/award-detail-list',
  { parse: listsParser({ records: [] }) },
)

/** What members can earn by what they do. */
export const tasks = {
  newcomerBenefits: get<object, NewcomerBenefits>('/activity/welfare-center/new-member-benefits'),
  newcomerProgress: get<object, NewcomerProgress>('/activity/welfare-center/new-member-benefits-stat'),
  /** The member has seen the reward that the progress tells of. */
  newcomerRewardSeen: get('/activity/welfare-center/new-member-benefits-read', { isReadOnly: false }),
  /** He has read that he is no newcomer any more. */
  newcomerEndSeen: get('/activity/welfare-center/new-member-tip-read', { isReadOnly: false }),
  trades: get<object, TradeTasks>('/activity/welfare-center/advanced-task', {
    parse: listsParser({ dailySpotTradeChallenges: ['tradeAmount', 'blindBoxType'] }),
  }),
  tradesProgress: get<object, TradeTasksProgress>('/activity/welfare-center/advanced-task-reward'),
  contracts: get<object, ContractTasks>('/activity/welfare-center/contract-welfare'),
  contractsProgress: get<object, ContractTasksProgress>('/activity/welfare-center/contract-welfare-reward'),
  /** Opens the box of a task: 17 to 19 for deposits, 20 to 22 for trades. */
  openContractBox: get<{ taskType: number }>('/activity/welfare-center/contract-welfare-read', {
    isReadOnly: false,
  }),
  past: get<Paged, Counted<PastActivity>>('/activity/welfare-center/past-activity-list', {
    parse: listsParser({ records: ['activityName'] }),
  }),
}
