/*
 * Registers paths that succeed with empty data on the two back ends, so that a call to them gets
 * status 200 and a success envelope instead of a 404. `answerCall` looks here only after it has
 * found no operation, so an area's handler wins over an entry that is still listed. It answers
 * before it looks at the session or reads the body, so guests get the same as members.
 */
import type { BackEnd } from './backEnd'

/**
 * Joins the start to each end as it stands, so the start needs its closing slash:
 * '/defi/quotation/' with 'hot market' gives '/defi/quotation/hot' and '/defi/quotation/market'.
 * Ends are parted by exactly one space; a second one would add the bare start as a path.
 */
const under = (start: string, ends: string) => ends.split(' ').map((end) => start + end)

/** Everything that the app could ask and nowhere does. Whoever builds one of them takes it off this list. */
export function idleOperations(exchange: BackEnd, platform: BackEnd) {
  exchange.idle(
    'GET',
    '/market/exchange-plate-full',
    '/exchange/order/detail/{id}',
    '/uc/start/captcha',
    '/config/{name}',
    ...under('/financial/financial/', 'coin/list'),
    ...under('/defi/quotation/', 'hot market kline/history favorite/list pool'),
    ...under('/defi/asset/', 'position/top coin/{chain}/{address} coin/page'),
    ...under(
      '/defi/',
      'record/page trade/list order/quote order/list order/page order/detail/{id} network/list',
    ),
  )
  // The verb is part of the match: '/config/{name}' stands in both lists because a GET entry
  // doesn't answer a POST.
  exchange.idle(
    'POST',
    '/swap/wallet/list',
    '/swap/preference/setting',
    '/swap/wallet/modify-unit-type',
    '/trades/user/list',
    ...under(
      '/contractedone/user/',
      'setTargetProfitOrStopLoss cancelTargetProfitOrStopLoss setRecommendationCode getMoneyByCode getAccountBalance',
    ),
    '/view/contractedone/getContractedOneDataApi',
    '/config/{name}',
    '/gt/validate',
    '/article/pageShow',
    ...under('/uc/approve/kyc/', 'check-id liveness liveness-result'),
    '/uc/mobile/ctc/code',
    '/otc/ctcOrder/ctc-exchange-rate',
    '/activity/welfare-center/new-member-tip-skip',
    '/financial/financial/order/list',
    ...under('/defi/', 'quotation/favorite quotation/favorite/add order/add order/cancel/{id}'),
  )

  // The envelope here carries the platform's own success code, so a path has to be listed on the
  // back end that is asked for it.
  platform.idle(
    'GET',
    ...under('/', 'operation contact social currencySymbol user vip/list vip/config'),
    ...under('/user/', 'wallet walletHot walletAddress rechargeFlow rakeList flowList'),
    ...under('/api/', 'uploadToken lumoAnalysisHeader notice/newCoin help/list help/article strategy/{id}'),
    ...under('/article/', 'category list/{category} {id}'),
    ...under(
      '/strategy/',
      'list home_v2 robot symbol symbol/{id} symbolMinval profit/{id} assets combo/{id}',
    ),
    ...under('/strategy/user/', 'index list {id} order/{id}'),
    ...under('/strategy/backtrace/', 'history detail orderList unfinish'),
  )
  platform.idle(
    'POST',
    ...under('/user/', 'login register register/verify sendCode resetPassword logout exchange'),
    '/vip/buy',
    '/stragety/asyncData',
    ...under('/strategy/', 'start startMock stop close restart closeReason combo backtrace/start'),
  )
  platform.idle('PUT', '/user')
  platform.idle('DELETE', '/user/delete/{id}', ...under('/strategy/', '{id} combo/{id} backtrace/{id}'))
}
