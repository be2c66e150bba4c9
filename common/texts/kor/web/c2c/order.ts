/*
 * Korean wording for one order between members, following it from payment through the release of
 * coins to completion, cancellation or an appeal. Buyer and seller see different sentences for the
 * same stage, so each text must keep the side it addresses.
 */
import type * as en from '../../../en/web/c2c/order'

/**
 * Some texts are halves around a running time. waitSellTime, the time and waitSellTime2 form "판매자는
 * 15분 안에 USDT 전송을 마쳐야 합니다", and waitBuyTip and sellWasSendTip likewise start right after a time.
 * {pay} stands after a colon or in brackets, so otherWay fits without a particle: "판매자에게 입금하세요: 아래
 * 안내대로". The warnings on releasing and cancelling protect money: sent coins cannot be recalled,
 * and cancelling after payment returns the coins to a seller who was already paid.
 */
export const order: typeof en.order = {
  buyer: '구매자',
  seller: '판매자',
  entrustOrder: {
    order: '내 광고 주문',
  },
  yourSellntrust: '내 판매 광고',
  yourBuyEntrust: '내 구매 광고',

  plsUserPay: '판매자에게 입금하세요: {pay}',
  // Replaces an unknown payment type
  otherWay: '아래 안내대로',
  payTimecount: '남은 입금 시간',
  waitBuy: '구매자의 입금을 기다리는 중',
  waitBuyTip: '안에 구매자가 입금해야 합니다',
  waitSell: '판매자의 코인 전송을 기다리는 중',
  waitSellTime: '판매자는',
  waitSellTime2: '안에 {coin} 전송을 마쳐야 합니다',
  coinSellEnd: '판매자가 시간 안에 코인을 보내지 않았습니다. 이미 송금했다면 이의를 제기할 수 있습니다.',
  sellWasSend: '구매자가 입금했습니다',
  sellWasSendTip: '안에 입금을 확인하고 코인을 보내 주세요',
  coinEnd: '구매자가 아직 기다리고 있습니다. 입금을 확인한 뒤 코인을 보내거나 이의를 제기하세요.',

  sellFinish: '입금했습니다',
  reciveAndPay: '코인 전송',
  releaseLater: '구매자가 입금한 뒤에 코인을 보낼 수 있습니다.',
  checkEntrustOrder: '광고 보기',
  toProperty: '자산 보기',
  chat: '채팅',
  keep: '유지하기',

  payProcess: '입금 방법',
  orderInfo: '주문 정보',
  payStep1: '앱 밖에서 입금하세요: {pay}',
  exchangeForSell: '정확한 금액:',
  sellPaymentTip: '본인 명의 계좌에서 입금하세요. 다른 사람 명의의 입금은 반환될 수 있습니다.',
  exchangePhoto: '입금 내역 사진 추가',
  stillUploading: '아직 업로드되지 않은 파일이 있습니다. 잠시 기다리거나 다시 보내거나 삭제해 주세요.',

  ifConfirm: '송금을 마치셨나요?',
  ifIConfirm: '이 금액을 입금했습니다 ({pay})',
  confirmPay: '판매자에게 알리기',
  declared: '판매자에게 입금 사실을 알렸습니다',

  wasRecive: '이 금액이 입금되었나요?',
  reviceTip: '사진이나 메시지가 아니라 본인 계좌에서 직접 확인하세요. 보낸 코인은 되돌릴 수 없습니다.',
  released: '구매자에게 코인을 보냈습니다',

  total: '총액',
  payMethod: '결제 수단',
  sellReciveAccount: '판매자 계좌',
  accountName: '내 계좌',
  entrustNo: '광고 번호',
  entrustType: '내 광고',
  entrustPay: '입금 증빙',

  c2cUserCancel: '구매자가 주문을 취소했습니다.',
  c2cAutoCancel: '시간 안에 입금되지 않아 주문이 자동으로 취소되었습니다.',
  paidTooLate: {
    question: '이미 입금하셨나요?',
    advice:
      '다시 보내지 말고 영수증을 보관하세요. 영수증과 주문 번호를 고객센터에 보내 주시면 판매자와 확인해 해결해 드립니다.',
    write: '고객센터에 문의하기',
  },
  giveBuyer: '코인이 구매자에게 전달되었습니다',
  reciveSeller: '코인이 판매자에게 반환되었습니다',

  selectCancel: '취소하는 이유가 무엇인가요?',
  cancelReason: {
    noNeed: '더 이상 코인이 필요하지 않음',
    cantPay: '판매자의 결제 수단을 사용할 수 없음',
    refused: '판매자 계좌로 송금되지 않음',
    wantsMore: '판매자가 더 많은 금액을 요구함',
    other: '기타',
  },
  ownReason: '이유를 적어 주세요',
  noReason: '취소 이유를 입력해 주세요',
  cancelOrder: '입금한 뒤에는 절대 취소하지 마세요. 코인은 이미 돈을 받은 판매자에게 돌아갑니다.',
  confirmCancel: '아직 입금하지 않았으며 이 주문을 취소하시겠습니까?',
}
