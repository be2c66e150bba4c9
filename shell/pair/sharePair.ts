/*
 * Takes a picture of the pair page from its top down to the end of the chart, without the tabs,
 * and opens the share popup with it.
 */
import { toast, waiting } from '@kit'
import { useTexts } from '../session/i18n'
import { useUserStore } from '../session/user'
import { promptGuard, openPopup } from '../views/openPopup'
import { pictureOf } from '@common/views/picture'
import { popups } from '../views/popups'

export async function sharePair(screen: HTMLElement): Promise<void> {
  const { quonUserInfo } = useUserStore()
  // Created before the slow picture, so that the check afterwards can stop the popup and the error
  // message.
  const isStillOpen = promptGuard()
  waiting.show()
  const tabs = '.pair-screen > [role=tablist]'
  const picture = await pictureOf(screen, {
    type: 'jpeg',
    fromTop: true,
    without: tabs,
    height: heightToChart(screen) - (screen.querySelector(tabs)?.clientHeight ?? 0),
  }).catch(() => undefined)
  waiting.close()
  if (!isStillOpen()) return
  if (!picture) return toast(useTexts().value.imageFailed)
  await openPopup(popups.share, {
    shareData: { type: 'symbol', symbolImg: picture, promotionCode: quonUserInfo.promotionCode ?? '' },
  })
}

/** The order book below the chart is outdated within a moment. */
function heightToChart(screen: HTMLElement): number {
  const chart = screen.querySelector('.chart')
  const scrolled = chart?.parentElement?.scrollTop ?? 0
  // Adding the scrolled distance gives the height as if unscrolled: bottom 500, scrolled 120 and
  // top 50 make 570.
  return (chart ?? screen).getBoundingClientRect().bottom + scrolled - screen.getBoundingClientRect().top
}
