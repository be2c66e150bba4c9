/*
 * Korean wording for the page about the app: a short introduction, the installed version, links
 * and social networks.
 */
import type * as en from '../../en/web/about'

/**
 * aboutTip3 warns that prices can fall as well as rise; keep that meaning when rewording.
 */
export const about: typeof en.about = {
  about: 'Tarvello 정보',
  aboutTip1:
    'Tarvello는 주머니 속 거래소입니다. 시세 확인부터 현물·선물 거래, 자산 관리까지 한곳에서 할 수 있습니다.',
  aboutTip2:
    '다른 회원에게서 또는 고정 가격으로 코인을 살 수 있고, 쉬는 코인은 운용하거나 친구에게 보낼 수 있습니다.',
  aboutTip3:
    '본인만 받는 코드가 있어야 자산을 외부로 보낼 수 있습니다. 가격은 오를 수도 내릴 수도 있으니 감당할 수 있는 금액으로만 거래하세요.',
  installedVersion: '버전 {version}',

  // Links
  privacyPolicy: '개인정보 처리방침',
  checkUpdate: '업데이트 확인',
  findNewVersion: '새 버전 있음',

  // Social networks
  CommunityCommunication: '커뮤니티',
  noCommunity: '아직 공식 소셜 계정이 없습니다.',
}
