import type { DecimalValue } from '../records/wallets'
import { get, json, remove } from '../backend/endpoint'

type Id = number | string
interface MarketQuery {
  tradeType?: Id
}
const spot = { tradeType: 1 }

/** On the platform back end. */
export const strategies = {
  list: get<{
    page?: number
    limit?: number
    symbol?: string
    riskLabel?: string
    frequencyLabel?: string
    quotationLabel?: string
    activityId?: Id
  }>('/strategy/list'),
  home: get('/strategy/home_v2'),
  detail: get<{ id: Id }>('/api/strategy/{id}'),
  robots: get<{ isHome?: Id }>('/strategy/robot'),
  symbols: get<{ strategyId: Id }>('/strategy/symbol'),
  symbolSettings: get<{ id: Id; symbol: string; taskId?: Id }>('/strategy/symbol/{id}'),
  smallestAmounts: get('/strategy/symbolMinval'),
  /** `backtestPeriod` is in days. */
  profit: get<{ id: Id; symbol: string; backtestPeriod?: number }>('/strategy/profit/{id}', {
    defaults: {
      backtestPeriod: 7,
    },
  }),
  /** The back end has the same spelling mistake. */
  fillGrid: json<Grid>('/stragety/asyncData', { defaults: { type: 1, ...spot } }),

  start: json<Start>('/strategy/start', { defaults: spot }),
  startMock: json<Start & { activityId?: Id }>('/strategy/startMock', { defaults: spot }),
  stop: json<{ taskId: Id }>('/strategy/stop'),
  close: json<{ taskId: Id; memberPackageId?: Id }>('/strategy/close'),
  restart: json<{ taskId: Id; activityId?: Id; memberPackageId?: Id }>('/strategy/restart'),
  closeReason: json<{ id: Id; dataType?: number }>('/strategy/closeReason', { defaults: { dataType: 1 } }),
  remove: remove<{ id: Id }>('/strategy/{id}'),

  ownHome: get<MarketQuery & { status?: Id }>('/strategy/user/index', { defaults: spot }),
  own: get<{ status?: number; page?: number; limit?: number; type?: Id; activityId?: Id }>(
    '/strategy/user/list',
    { defaults: { status: 2, page: 1, limit: 20 } },
  ),
  ownDetail: get<{ id: Id; isCombo?: 0 | 1 }>('/strategy/user/{id}', { defaults: { isCombo: 0 } }),
  orders: get<{ id: Id; page?: number; limit?: number; isCombo?: 0 | 1 }>('/strategy/user/order/{id}', {
    defaults: {
      isCombo: 0,
    },
  }),
  assets: get<MarketQuery & { type?: number }>('/strategy/assets', { defaults: { type: 1, ...spot } }),

  combination: get<{ id: Id }>('/strategy/combo/{id}'),
  startCombination: json<
    MarketQuery & {
      packageId: Id
      investAmount: DecimalValue
      profitRatio?: DecimalValue
      lossRatio?: DecimalValue
      lever?: number
      packageStrategy?: object[]
    }
  >('/strategy/combo', { defaults: { lever: 1, packageStrategy: [], ...spot } }),
  stopCombination: remove<{ id: Id }>('/strategy/combo/{id}'),

  startTest: json<{
    strategyId: Id
    tradeSymbols: string | string[]
    startTime: Id
    endTime: Id
    interval: Id
    intervalType: Id
    investAmount: DecimalValue
    params?: object
    tradeType?: Id
    intelligenceSymbol?: Id
  }>('/strategy/backtrace/start'),
  tests: get<{ strategyId: Id; page?: number; limit?: number }>('/strategy/backtrace/history', {
    defaults: {
      page: 1,
      limit: 20,
    },
  }),
  test: get<{ taskId: Id }>('/strategy/backtrace/detail'),
  testOrders: get<{ taskId: Id; page?: number; limit?: number }>('/strategy/backtrace/orderList'),
  runningTests: get<{ strategyId: Id; status?: number }>('/strategy/backtrace/unfinish', {
    defaults: { status: 2 },
  }),
  removeTest: remove<{ id: Id }>('/strategy/backtrace/{id}'),
}

interface Grid extends MarketQuery {
  type?: number
  symbol: string
  upPrice: DecimalValue
  downPrice: DecimalValue
  gridLots: number
  gridDirection: Id
  gridType: Id
  ratio: DecimalValue
}

interface Start extends MarketQuery {
  strategyId: Id
  symbol: string
  investAmount: DecimalValue
  profitRatio?: DecimalValue
  lossRatio?: DecimalValue
  taskParams?: object
  lever?: Id
  intelligenceSymbol?: Id
  symbolTypeCombination?: Id
}
