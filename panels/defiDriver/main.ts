import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import 'driver.js/dist/driver.css'
import '@common/styles/tour.css'
import './page.css'
import { asMarkup } from '@common/texts/asMarkup'
import { installPageScript, report, whenReady } from '@kit/page'
import { driver, type Config, type DriveStep } from 'driver.js'
import { receive } from '../received'

/** Walks the user through places of the native screen below, which it dims. */

interface Box {
  width: number
  height: number
  left: number
  top: number
}

/** After the places are drawn, in ms. */
const pause = 100

installPageScript()
let texts: Record<string, string> = {}
receive('setLanguage', (given: typeof texts) => void (texts = given))

/** How the next place is lit. */
const lit = (stagePadding: number, stageRadius: number): Config => ({ stagePadding, stageRadius })

function placeOf({ width, height, left, top }: Box): HTMLElement {
  const place = document.createElement('i')
  const box = { width, height, left, top }
  for (const [side, size] of Object.entries(box)) place.style.setProperty(side, `${size}px`)
  return place
}

receive('setPosition', (boxes: Box[]) => {
  const places = boxes.map(placeOf)
  document.getElementById('places')?.replaceChildren(...places)
  const isLong = boxes.length > 1
  const step = (text: number, at: number): DriveStep => ({
    element: places[at],
    popover: {
      title: asMarkup(texts[`defiStep${text}title`]),
      description: asMarkup(texts[`defiStep${text}desc`]),
      side: 'bottom',
      align: at % 3 ? 'center' : 'end',
      popoverClass: `step-${text}`,
    },
  })
  const tour = driver({
    steps: isLong ? [1, 2, 3, 4].map((text) => step(text, text - 1)) : [step(5, 0)],
    ...lit(8, isLong ? 100 : 15),
    allowClose: false,
    allowKeyboardControl: false,
    popoverOffset: 18,
    showButtons: ['next'],
    showProgress: true,
    progressText: '{{current}} / {{total}}',
    nextBtnText: asMarkup(texts.next),
    doneBtnText: asMarkup(texts.queren),
    onNextClick() {
      tour.setConfig({ ...tour.getConfig(), ...lit(10, tour.getActiveIndex() === 1 ? 15 : 100) })
      tour.moveNext()
    },
    onDestroyed: () => report('setDefiFirst', 1),
  })
  setTimeout(() => tour.drive(), pause)
})

whenReady(() => report('ready', 1))
