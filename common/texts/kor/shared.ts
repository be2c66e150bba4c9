/*
 * Korean wording used across many screens: lists, buttons, toasts, date ranges, verification and
 * settings. The most delicate part tells users what became of a request whose answer was late or
 * lost, where a careless phrase could make them send it twice.
 */
import type * as en from '../en/shared'

/**
 * czsb reports a failure and invites another try, while outcomeUnknown warns that the request may
 * already have gone through and asks the user to check first. sentBefore and sentUnknown ask
 * before a repeat: the first knows that the earlier request was carried out, the second does not.
 * Once the answer is known, doneAfterAll, refusedAfterAll and neverArrived close the matter.
 * {time} is followed directly by a particle, so a plain time fits, as in "14:05에". Several keys
 * share the text "확인" but can still be reworded separately.
 */
export const shared: typeof en.shared = {
  // Lists
  no_data: '데이터가 없습니다',
  noFinds: '검색 결과가 없습니다',
  pullData: '당겨서 새로고침',
  looseData: '놓으면 새로고침',
  loading: '불러오는 중…',
  noMore: '더 이상 없습니다',
  search: '검색',
  clear: '지우기',

  // Buttons
  confirm: '확인',
  queren: '확인',
  tijiao: '제출',
  quxiao: '취소',
  back: '뒤로',
  fuzhi: '복사',
  okay: '확인',
  openOutside: '브라우저에서 열기',
  reloadAgain: '다시 불러오기',

  // Login
  Login: '로그인',
  exceptionLogin: '로그인되어 있지 않습니다',
  register: '회원가입',

  // Toasts
  loadFail: '불러오지 못했습니다',
  loadFailTip: '네트워크 연결을 확인해 주세요',
  networkSwitch: '접속 회선',
  networkError: '네트워크에 연결할 수 없습니다. 연결 상태를 확인해 주세요.',
  fuzhisuccess: '복사되었습니다',
  czsb: '요청을 처리하지 못했습니다. 다시 시도해 주세요.',
  czgg: '완료되었습니다',
  outcomeUnknown:
    '거래소의 응답을 받지 못했습니다. 이미 처리되었을 수 있으니 현재 내용을 확인한 후 다시 시도해 주세요.',
  stillLooking: '거래소 응답이 늦어지고 있습니다. 결과가 확인되는 대로 알려 드리겠습니다.',
  lookingFor: '{time}에 보낸 요청을 확인하고 있습니다…',
  happenedOnce: '같은 요청을 이미 보내셨으며, 한 번만 처리되었습니다. 한 번 더 원하시면 다시 보내 주세요.',
  sentBefore: '{time}에 같은 요청을 보내셨고 처리되었습니다. 다시 보내시겠습니까?',
  sentUnknown:
    '{time}에 같은 요청을 보내셨지만 처리 여부를 확인할 수 없습니다. 먼저 확인해 주세요. 다시 보내시겠습니까?',
  sendAgain: '다시 보내기',
  doneAfterAll: '앞서 보낸 요청이 처리되었습니다.',
  refusedAfterAll: '앞서 보낸 요청이 거부되었습니다: {reason}',
  neverArrived: '앞서 보낸 요청이 거래소에 전달되지 않아 처리되지 않았습니다.',
  stepTooLate: '이 요청이 거래소에 도달하기 전에 주문이 이미 종료되었습니다.',

  // Date range
  filterTime: '기간 선택',
  viewLast90DaysHistory: '최근 90일간의 내역을 볼 수 있습니다',
  jin7tian: '최근 7일',
  jin30tian: '최근 30일',
  near90: '최근 90일',
  applyDates: '확인',
  chongzhi: '초기화',

  // Verification by a captcha and a code
  safeVerify: '보안 인증',
  shoujiyanzheng: '휴대폰 인증',
  EmailVerification: '이메일 인증',
  gugeyanzheng: '인증 앱',
  swipeRight: '오른쪽으로 밀어 퍼즐을 맞춰 주세요',
  newPuzzle: '새 퍼즐',
  chooseBindSafeVerify: '등록된 인증 수단 선택',
  canUseType: '다른 인증 수단 선택',
  mailbox: '이메일',
  shoujihaoma: '휴대폰 번호',
  // After a number or an address
  canUse: '사용 가능',
  sendCode: '인증 코드 받기',
  cantUse: '모두 사용할 수 없나요?',
  qinglianxikefu: '고객센터 문의',
  /** Of an order with an unknown status. */
  lookedInto: '확인 중',

  // Settings
  Preferences: '언어 및 통화',
  transactionSet: '거래 설정',
  General_Setup: '일반',
  OrderConfirm: '주문 전 확인',
  marketPriceConfirm: '포지션 시장가 종료 전 확인',

  // Screens that the shell and the web app link to
  InviteFriends: '친구 초대',
  changjianwenti: '자주 묻는 질문',
  shareTo: '공유',
  saveTheImage: '이미지 저장',
  copyLink: '링크 복사',
  imageSavedSuccessfully: '이미지를 저장했습니다',
  badPicture: '이 사진을 읽을 수 없습니다. 다른 사진을 선택해 주세요.',
  fileRefused: '이 파일은 업로드할 수 없습니다. 다른 파일을 선택해 주세요.',
  imageFailed: '이미지를 만들지 못했습니다. 다시 시도해 주세요.',
}
