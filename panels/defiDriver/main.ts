/*
 * Runs a guided tour over places that the app names. The app sends its texts with `setLanguage`
 * and then the boxes with `setPosition`, which puts an element at each box and starts driver.js on
 * them. The texts are read when the tour is built, so they have to arrive first. The end of the
 * tour is reported to the app as an event.
 */
import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import 'driver.js/dist/driver.css'
import '@common/styles/tour.css'
import './page.css'
import { escapeMarkup } from '@common/texts/escapeMarkup'
import { installPageScript, emitTitleEvent, whenReady } from '@kit/page'
import { driver, type Config, type DriveStep } from 'driver.js'
import { exposeForJson } from '../exposeForJson'

/** A tour of the native screen below. */

interface Box {
  width: number
  height: number
  left: number
  top: number
}

/** Gives the browser time to lay out the targets. */
const startDelayMs = 100

installPageScript()
let dictionary: Record<string, string> = {}
exposeForJson('setLanguage', (texts: typeof dictionary) => void (dictionary = texts))

const highlightStyle = (stagePadding: number, stageRadius: number): Config => ({ stagePadding, stageRadius })

function createTarget({ width, height, left, top }: Box): HTMLElement {
  const target = document.createElement('i')
  // Picks the four sides by name, so that other fields in the app's JSON don't become styles.
  const box = { width, height, left, top }
  for (const [side, size] of Object.entries(box)) target.style.setProperty(side, `${size}px`)
  return target
}

exposeForJson('setPosition', (boxes: Box[]) => {
  const targets = boxes.map(createTarget)
  document.getElementById('targets')?.replaceChildren(...targets)
  // Several boxes give the tour with texts 1 to 4 on the first four targets; a single box gives
  // one step with text 5.
  const hasManySteps = boxes.length > 1
  const step = (text: number, index: number): DriveStep => ({
    element: targets[index],
    popover: {
      title: escapeMarkup(dictionary[`defiStep${text}title`]),
      description: escapeMarkup(dictionary[`defiStep${text}desc`]),
      side: 'bottom',
      align: index % 3 ? 'center' : 'end',
      popoverClass: `step-${text}`,
    },
  })
  const tour = driver({
    steps: hasManySteps ? [1, 2, 3, 4].map((text) => step(text, text - 1)) : [step(5, 0)],
    ...highlightStyle(8, hasManySteps ? 100 : 15),
    allowClose: false,
    allowKeyboardControl: false,
    popoverOffset: 18,
    showButtons: ['next'],
    showProgress: true,
    progressText: '{{current}} / {{total}}',
    nextBtnText: escapeMarkup(dictionary.next),
    doneBtnText: escapeMarkup(dictionary.queren),
    // With a handler of its own, driver.js doesn't move on by itself, hence `moveNext`. The active
    // index is still that of the step being left: leaving index 1 gives the third step a radius of
    // 15, and other steps get 100. The style must be set before the move to apply to it.
    onNextClick() {
      tour.setConfig({ ...tour.getConfig(), ...highlightStyle(10, tour.getActiveIndex() === 1 ? 15 : 100) })
      tour.moveNext()
    },
    onDestroyed: () => emitTitleEvent('setDefiFirst', 1),
  })
  setTimeout(() => tour.drive(), startDelayMs)
})

whenReady(() => emitTitleEvent('ready', 1))
