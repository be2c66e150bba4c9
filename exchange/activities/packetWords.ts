/*
 * Builds the refusals for red packets once, when the module loads, so that callers return shared
 * values instead of writing messages themselves. The packet book returns those about a packet's
 * state and about who may have it, and the request handlers add those about codes and the terms of
 * a new packet. Each entry carries six languages, either under their keys or as arguments in the
 * same order as the keys of the first entry: English, simplified and traditional Chinese,
 * Japanese, Korean, Vietnamese.
 */
import { refuse } from '../core/context'
import { translations } from '../core/wording'

/**
 * Some messages repeat limits that serveRedPackets checks with its own numbers: 4 to 20
 * characters, 1 to 1000 shares, 4 decimals, 1 to 7 days and 10 USDT. Nothing ties the two
 * together, so a changed limit needs both. The tests also match parts of the English wording. The
 * text of unknown has to fit several cases, such as a number that matches no packet and a share
 * that another member found. Only codeNeeded passes a second argument here.
 */
export const errors = {
  unknown: refuse({
    en: 'This red packet is not available.',
    zh_CN: '该红包不存在或已失效',
    zh_TW: '該紅包不存在或已失效',
    jp: 'このレッドパケットはご利用いただけません。',
    kor: '사용할 수 없는 레드 패킷입니다.',
    vn: 'Lì xì này không còn hiệu lực.',
  }),
  over: refuse(
    translations(
      'This red packet has expired. What was left has gone back to its sender.',
      '红包已过期，剩余金额已退回发送人',
      '紅包已過期，剩餘金額已退回發送人',
      'このレッドパケットは期限切れです。残りは送り主に返金されました。',
      '만료된 레드 패킷입니다. 남은 금액은 보낸 사람에게 반환되었습니다.',
      'Lì xì này đã hết hạn. Phần còn lại đã trả về người gửi.',
    ),
  ),
  empty: refuse(
    translations(
      'You are a little late: every share of this red packet has been opened.',
      '手慢了，红包已被领完',
      '手慢了，紅包已被領完',
      'ひと足違いでした。このレッドパケットはすべて受け取り済みです。',
      '조금 늦었어요. 이미 모두 받아 간 레드 패킷입니다.',
      'Chậm mất rồi: lì xì này đã được nhận hết.',
    ),
  ),
  taken: refuse({
    en: 'You have already received this red packet.',
    zh_CN: '您已领取过该红包',
    zh_TW: '您已領取過該紅包',
    jp: 'このレッドパケットはすでに受け取り済みです。',
    kor: '이미 받은 레드 패킷입니다.',
    vn: 'Bạn đã nhận lì xì này rồi.',
  }),
  onlyNew: refuse(
    translations(
      'This red packet is for people who have joined since it was sent.',
      '该红包仅限新用户领取',
      '該紅包僅限新用戶領取',
      'このレッドパケットは新規会員限定です。',
      '신규 회원만 받을 수 있는 레드 패킷입니다.',
      'Lì xì này chỉ dành cho thành viên mới.',
    ),
  ),
  onlyFriends: refuse(
    translations(
      'This red packet is for friends whom its sender has invited.',
      '该红包仅限发送人邀请的好友领取',
      '該紅包僅限發送人邀請的好友領取',
      'このレッドパケットは送り主が招待した友達限定です。',
      '보낸 사람이 초대한 친구만 받을 수 있는 레드 패킷입니다.',
      'Lì xì này chỉ dành cho bạn bè do người gửi mời.',
    ),
  ),
  wrongCode: refuse(
    translations(
      'There is no red packet with this code.',
      '红包口令不正确',
      '紅包口令不正確',
      'このコードのレッドパケットはありません。',
      '이 코드의 레드 패킷이 없습니다.',
      'Không có lì xì nào với mã này.',
    ),
  ),
  guessing: refuse(
    translations(
      'Too many wrong codes. Please wait a while and try again.',
      '口令错误次数过多，请稍后再试',
      '口令錯誤次數過多，請稍後再試',
      'コードの誤入力が続きました。しばらくしてからもう一度お試しください。',
      '코드를 여러 번 잘못 입력했습니다. 잠시 후 다시 시도해 주세요.',
      'Bạn đã nhập sai mã quá nhiều lần. Vui lòng đợi một lát rồi thử lại.',
    ),
  ),
  /** Error code 1002: the app then shows the packet with its code field. */
  codeNeeded: refuse(
    translations(
      'This red packet opens with its code: enter it under “Red packet”.',
      '这是口令红包，请在“红包”页面输入口令领取',
      '這是口令紅包，請在「紅包」頁面輸入口令領取',
      'このレッドパケットはコードで開きます。「レッドパケット」で入力してください。',
      '코드로 여는 레드 패킷입니다. ‘레드 패킷’에서 코드를 입력해 주세요.',
      'Lì xì này mở bằng mã: hãy nhập mã ở mục “Lì xì”.',
    ),
    1002,
  ),
  codeUsed: refuse(
    translations(
      'Another red packet has this code. Please choose a different one.',
      '该口令已被使用，请更换',
      '該口令已被使用，請更換',
      'このコードは使用中です。別のコードにしてください。',
      '이미 사용 중인 코드입니다. 다른 코드를 입력해 주세요.',
      'Mã này đã được dùng. Vui lòng chọn mã khác.',
    ),
  ),
  badCode: refuse(
    translations(
      'The code needs 4 to 20 characters.',
      '口令长度为4至20个字符',
      '口令長度為4至20個字元',
      'コードは4～20文字で入力してください。',
      '코드는 4~20자로 입력해 주세요.',
      'Mã cần có từ 4 đến 20 ký tự.',
    ),
  ),
  badTerms: refuse(
    translations(
      'Please enter 1 to 1000 shares, an amount with at most 4 decimals, and 1 to 7 days.',
      '请输入1至1000个份数、最多4位小数的金额和1至7天有效期',
      '請輸入1至1000個份數、最多4位小數的金額和1至7天有效期',
      '個数は1～1000、金額は小数点以下4桁まで、有効期限は1～7日で入力してください。',
      '개수는 1~1000개, 금액은 소수점 이하 4자리까지, 유효 기간은 1~7일로 입력해 주세요.',
      'Vui lòng nhập 1 đến 1000 phần, số tiền tối đa 4 chữ số thập phân và 1 đến 7 ngày.',
    ),
  ),
  tooSmall: refuse(
    translations(
      'A red packet has to be worth at least 10 USDT.',
      '红包总金额不得低于10 USDT等值',
      '紅包總金額不得低於10 USDT等值',
      'レッドパケットは合計10 USDT相当以上が必要です。',
      '레드 패킷은 10 USDT 상당 이상이어야 합니다.',
      'Lì xì phải có giá trị ít nhất 10 USDT.',
    ),
  ),
}
