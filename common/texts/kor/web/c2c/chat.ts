/*
 * Korean wording for the chat between the two sides of an order.
 */
import type * as en from '../../../en/web/c2c/chat'

/**
 * repeat means that no answer came yet, whereas notSent states that the message did not go out.
 */
export const chat: typeof en.chat = {
  chatPage: {
    tip: '상대방의 인증된 이름은 {name}입니다. 다른 명의의 계좌나 주문 밖의 거래는 믿지 마세요.',
    slTip: '문제가 있나요?',
    cs: '고객센터 문의',
    slRes: '메시지 선택',
    slRes2: '상대방에게 메시지 보내기',
    sending: '보내는 중…',
    repeat: '아직 응답이 없습니다. 눌러서 다시 보내기',
    notSent: '연결이 끊겨 전송되지 않았습니다. 자동으로 다시 연결되니 잠시 후 다시 시도해 주세요.',
    offline: '연결이 끊겼습니다. 다시 연결하는 중…',
  },
}
