import type * as en from '../en/spot'

export const spot: typeof en.spot = {
  // The order form
  jine: '금액',
  guzhi: '평가액',
  tradlogin: '로그인',
  canBuy: '매수 가능',
  canSell: '매도 가능',
  minOrderPrice: '최소 금액',

  // Errors. An amount follows.
  minc2cOrderNum: '최소 주문 수량:',
  maxc2cOrderNum: '최대 주문 수량:',
  xiadanjiaoyiexiaoyuzuixiao: '최소 주문 금액:',
  orderSuccess: '주문이 접수되었습니다',

  // Coins below the form
  currenSpotAssets: '이 종목의 자산',
  otherSpotAssets: '기타 자산',
  Capital: '합계',
}
