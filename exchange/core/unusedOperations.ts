/*
 * Passes lists of paths to two back ends, with one call for each verb that a back end needs. Paths
 * with the same start are written as a single text of endings, which is expanded before the call.
 * Nothing is kept here, so adding or removing an operation means editing only its ending or its
 * path.
 */
import type { BackEnd } from './backEnd'

/**
 * "/defi/asset/" with "position/top coin/page" gives "/defi/asset/position/top" and
 * "/defi/asset/coin/page". Endings must be separated by exactly one space, because a second one
 * would add the bare start as a path.
 */
const prefixed = (start: string, ends: string) => ends.split(' ').map((end) => start + end)

/** Operations that the app describes but never uses. Remove an entry when implementing it. */
export function registerUnusedOperations(exchange: BackEnd, platform: BackEnd) {
  // Endings may contain slashes and placeholders, so "order/detail/{id}" after "/defi/" becomes
  // "/defi/order/detail/{id}". The start must bring its own final slash, because nothing is
  // inserted between the two.
  exchange.idle(
    'GET',
    '/market/exchange-plate-full',
    '/exchange/order/detail/{id}',
    '/uc/start/captcha',
    '/config/{name}',
    ...prefixed('/financial/financial/', 'coin/list'),
    ...prefixed('/defi/quotation/', 'hot market kline/history favorite/list pool'),
    ...prefixed('/defi/asset/', 'position/top coin/{chain}/{address} coin/page'),
    ...prefixed(
      '/defi/',
      'record/page trade/list order/quote order/list order/page order/detail/{id} network/list',
    ),
  )
  // The verb is part of an operation: "/config/{name}" is listed both here and under GET, and each
  // entry is removed on its own.
  exchange.idle(
    'POST',
    '/swap/wallet/list',
    '/swap/preference/setting',
    '/swap/wallet/modify-unit-type',
    '/trades/user/list',
    ...prefixed(
      '/contractedone/user/',
      'setTargetProfitOrStopLoss cancelTargetProfitOrStopLoss setRecommendationCode getMoneyByCode getAccountBalance',
    ),
    '/view/contractedone/getContractedOneDataApi',
    '/config/{name}',
    '/gt/validate',
    '/article/pageShow',
    ...prefixed('/uc/approve/kyc/', 'check-id liveness liveness-result'),
    '/uc/mobile/ctc/code',
    '/otc/ctcOrder/ctc-exchange-rate',
    '/activity/welfare-center/new-member-tip-skip',
    '/financial/financial/order/list',
    ...prefixed('/defi/', 'quotation/favorite quotation/favorite/add order/add order/cancel/{id}'),
  )

  // The start "/" turns the plain words of the first group into top-level paths such as
  // "/operation" and "/contact".
  platform.idle(
    'GET',
    ...prefixed('/', 'operation contact social currencySymbol user vip/list vip/config'),
    ...prefixed('/user/', 'wallet walletHot walletAddress rechargeFlow rakeList flowList'),
    ...prefixed(
      '/api/',
      'uploadToken lumoAnalysisHeader notice/newCoin help/list help/article strategy/{id}',
    ),
    ...prefixed('/article/', 'category list/{category} {id}'),
    ...prefixed(
      '/strategy/',
      'list home_v2 robot symbol symbol/{id} symbolMinval profit/{id} assets combo/{id}',
    ),
    ...prefixed('/strategy/user/', 'index list {id} order/{id}'),
    ...prefixed('/strategy/backtrace/', 'history detail orderList unfinish'),
  )
  platform.idle(
    'POST',
    ...prefixed('/user/', 'login register register/verify sendCode resetPassword logout exchange'),
    '/vip/buy',
    '/stragety/asyncData',
    ...prefixed('/strategy/', 'start startMock stop close restart closeReason combo backtrace/start'),
  )
  platform.idle('PUT', '/user')
  // The ending "{id}" alone gives "/strategy/{id}", next to the longer "/strategy/combo/{id}" and
  // "/strategy/backtrace/{id}".
  platform.idle('DELETE', '/user/delete/{id}', ...prefixed('/strategy/', '{id} combo/{id} backtrace/{id}'))
}
