/*
 * Holds the refusals that contract trading can answer with, each with its text in six languages.
 * The refusals are built once, when the module loads, so their texts can't contain figures of a
 * particular order. Several of them are close in meaning and have to be told apart: large is about
 * a single order, room about a position that already fills its limit, and largePosition about
 * position and orders together. Likewise, size names the minimum of one contract, while amount
 * rejects an entry that isn't valid at all.
 */
import { refuse } from '../../frame/frame'
import type { Translated } from '../../frame/wording'

/**
 * Gives each text its language by place alone: English, simplified Chinese, traditional Chinese,
 * Japanese, Korean, Vietnamese. All six are plain strings, so the compiler notices a missing one
 * but not two that have been swapped. A further language needs a new parameter here and a text in
 * each call below, in the same place. The keys have to match those of Translated.
 */
const say = (en: string, zh_CN: string, zh_TW: string, jp: string, kor: string, vn: string): Translated => ({
  en,
  zh_CN,
  zh_TW,
  jp,
  kor,
  vn,
})

/** What the exchange says when it doesn't take an order for contracts. */
export const no = {
  contract: refuse(
    say(
      'This contract is not traded here.',
      '暂不支持该合约',
      '暫不支援該合約',
      'この契約は取り扱っていません。',
      '지원하지 않는 계약입니다.',
      'Hợp đồng này không được hỗ trợ.',
    ),
  ),
  openYet: refuse(
    say(
      'Trading in this contract has not started yet.',
      '该合约尚未开放交易',
      '該合約尚未開放交易',
      'この契約の取引はまだ始まっていません。',
      '아직 거래가 시작되지 않은 계약입니다.',
      'Hợp đồng này chưa mở giao dịch.',
    ),
  ),
  size: refuse(
    say(
      'The smallest order is one contract.',
      '最小下单数量为 1 张',
      '最小下單數量為 1 張',
      '注文は 1 枚から可能です。',
      '최소 주문 수량은 1계약입니다.',
      'Lệnh nhỏ nhất là 1 hợp đồng.',
    ),
  ),
  price: refuse(
    say(
      'Please enter a valid price.',
      '请输入有效的价格',
      '請輸入有效的價格',
      '有効な価格を入力してください。',
      '올바른 가격을 입력해 주세요.',
      'Vui lòng nhập giá hợp lệ.',
    ),
  ),
  triggerPrice: refuse(
    say(
      'Please enter a valid trigger price.',
      '请输入有效的触发价格',
      '請輸入有效的觸發價格',
      '有効なトリガー価格を入力してください。',
      '올바른 트리거 가격을 입력해 주세요.',
      'Vui lòng nhập giá kích hoạt hợp lệ.',
    ),
  ),
  /** With code 10101, and how many would pass. */
  large: refuse(
    say(
      'Your order is larger than your leverage allows.',
      '下单数量超过当前杠杆允许的最大值',
      '下單數量超過目前槓桿允許的最大值',
      '注文数量が現在のレバレッジの上限を超えています。',
      '주문 수량이 현재 레버리지의 한도를 초과합니다.',
      'Khối lượng lệnh vượt quá mức đòn bẩy hiện tại cho phép.',
    ),
  ),
  room: refuse(
    say(
      'Your position is as large as your leverage allows. Choose a lower leverage to add to it.',
      '持仓已达到当前杠杆允许的上限，请降低杠杆后再加仓',
      '持倉已達到目前槓桿允許的上限，請降低槓桿後再加倉',
      'ポジションが現在のレバレッジの上限に達しています。追加するにはレバレッジを下げてください。',
      '포지션이 현재 레버리지의 한도에 도달했습니다. 추가하려면 레버리지를 낮추세요.',
      'Vị thế đã đạt giới hạn của mức đòn bẩy hiện tại. Hãy giảm đòn bẩy để mở thêm.',
    ),
  ),
  leverage: refuse(
    say(
      'This contract does not offer that leverage.',
      '该合约不支持此杠杆倍数',
      '該合約不支援此槓桿倍數',
      'この契約ではそのレバレッジを選べません。',
      '이 계약에서 지원하지 않는 레버리지입니다.',
      'Hợp đồng này không hỗ trợ mức đòn bẩy đó.',
    ),
  ),
  position: refuse(
    say(
      'This position is already closed.',
      '该仓位已平仓',
      '該倉位已平倉',
      'このポジションはすでに決済されています。',
      '이미 청산된 포지션입니다.',
      'Vị thế này đã được đóng.',
    ),
  ),
  closable: refuse(
    say(
      'You have fewer contracts to close. Open orders may be holding some of them.',
      '可平数量不足，部分仓位可能已被委托占用',
      '可平數量不足，部分倉位可能已被委託佔用',
      '決済できる枚数が足りません。未約定の注文が一部を確保している場合があります。',
      '청산할 수 있는 수량이 부족합니다. 미체결 주문에 묶인 수량이 있을 수 있습니다.',
      'Không đủ số lượng để đóng. Một phần có thể đang bị lệnh chờ giữ.',
    ),
  ),
  reached: refuse(
    say(
      'This price is already reached: the position would be closed at once.',
      '该价格已触发，仓位会立即平仓',
      '該價格已觸發，倉位會立即平倉',
      'この価格にはすでに達しており、ポジションがすぐに決済されてしまいます。',
      '이미 도달한 가격이어서 포지션이 즉시 청산됩니다.',
      'Giá này đã đạt: vị thế sẽ bị đóng ngay.',
    ),
  ),
  order: refuse(
    say(
      'This order does not exist.',
      '该委托不存在',
      '該委託不存在',
      'この注文は存在しません。',
      '존재하지 않는 주문입니다.',
      'Lệnh này không tồn tại.',
    ),
  ),
  openOrder: refuse(
    say(
      'This order is no longer open.',
      '该委托已完成或已撤销',
      '該委託已完成或已撤銷',
      'この注文はすでに終了しています。',
      '이미 종료된 주문입니다.',
      'Lệnh này không còn mở.',
    ),
  ),
  unit: refuse(
    say(
      'This unit is not available.',
      '暂不支持该单位',
      '暫不支援該單位',
      'この単位は選べません。',
      '지원하지 않는 단위입니다.',
      'Đơn vị này không được hỗ trợ.',
    ),
  ),
  amount: refuse(
    say(
      'Please enter a valid amount.',
      '请输入有效的数量',
      '請輸入有效的數量',
      '有効な数量を入力してください。',
      '올바른 수량을 입력해 주세요.',
      'Vui lòng nhập số lượng hợp lệ.',
    ),
  ),
  marginNeeded: refuse(
    say(
      'The position needs this margin.',
      '该保证金为仓位所需，无法减少',
      '該保證金為倉位所需，無法減少',
      'この証拠金はポジションの維持に必要です。',
      '포지션 유지에 필요한 증거금입니다.',
      'Vị thế cần khoản ký quỹ này.',
    ),
  ),
  ownMargin: refuse(
    say(
      'Only the margin of isolated positions can be changed.',
      '仅逐仓仓位可以调整保证金',
      '僅逐倉倉位可以調整保證金',
      '証拠金を変更できるのは分離マージンのポジションだけです。',
      '격리 포지션의 증거금만 변경할 수 있습니다.',
      'Chỉ có thể điều chỉnh ký quỹ của vị thế cô lập.',
    ),
  ),
  modeNow: refuse(
    say(
      'Close your positions and orders in this contract first.',
      '请先平掉该合约的仓位并撤销委托',
      '請先平掉該合約的倉位並撤銷委託',
      '先にこの契約のポジションと注文を終了してください。',
      '먼저 이 계약의 포지션과 주문을 정리해 주세요.',
      'Hãy đóng vị thế và hủy lệnh của hợp đồng này trước.',
    ),
  ),
  trialCrossed: refuse(
    say(
      'Trial positions always have their own margin.',
      '体验金仓位仅支持逐仓模式',
      '體驗金倉位僅支援逐倉模式',
      '体験資金のポジションは分離マージンのみです。',
      '체험금 포지션은 격리 모드만 지원합니다.',
      'Vị thế trải nghiệm chỉ dùng ký quỹ cô lập.',
    ),
  ),
  trialLeverage: refuse(
    say(
      'The leverage cannot change while a trial position or order is open.',
      '持有体验金仓位或委托时无法调整杠杆',
      '持有體驗金倉位或委託時無法調整槓桿',
      '体験資金のポジションや注文がある間はレバレッジを変更できません。',
      '체험금 포지션이나 주문이 있는 동안에는 레버리지를 변경할 수 없습니다.',
      'Không thể đổi đòn bẩy khi còn vị thế hoặc lệnh trải nghiệm.',
    ),
  ),
  trialCoupon: refuse(
    say(
      'Please choose a trial coupon.',
      '请选择体验金券',
      '請選擇體驗金券',
      '体験資金クーポンを選択してください。',
      '체험금 쿠폰을 선택해 주세요.',
      'Vui lòng chọn phiếu trải nghiệm.',
    ),
  ),
  largePosition: refuse(
    say(
      'Your position and orders are too large for this leverage.',
      '当前持仓和委托超过该杠杆允许的上限',
      '目前持倉和委託超過該槓桿允許的上限',
      'ポジションと注文がこのレバレッジの上限を超えています。',
      '포지션과 주문이 이 레버리지의 한도를 초과합니다.',
      'Vị thế và lệnh của bạn quá lớn đối với mức đòn bẩy này.',
    ),
  ),
  takeProfit: refuse(
    say(
      'The take-profit price must lie where the position gains.',
      '止盈价格须位于盈利方向',
      '止盈價格須位於盈利方向',
      '利確価格は利益が出る側に設定してください。',
      '익절 가격은 이익이 나는 방향이어야 합니다.',
      'Giá chốt lời phải nằm ở phía có lãi.',
    ),
  ),
  stopLoss: refuse(
    say(
      'The stop-loss price must lie where the position loses.',
      '止损价格须位于亏损方向',
      '止損價格須位於虧損方向',
      '損切り価格は損失が出る側に設定してください。',
      '손절 가격은 손실이 나는 방향이어야 합니다.',
      'Giá cắt lỗ phải nằm ở phía thua lỗ.',
    ),
  ),
} as const
