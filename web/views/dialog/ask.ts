import { h, shallowRef } from 'vue'
import { createOverlay } from '../../page/overlay'
import { useLanguage } from '../../session/useLanguage'
import AskedDialog, { type Question } from './AskedDialog.vue'

/** Labels of the buttons are only needed where they aren't the usual ones. */
type Words = Omit<Question, 'answer'>

/** What the dialog over the screen asks; nothing while there is none. */
const question = shallowRef<Question>()
const open = createOverlay(
  () => h(AskedDialog, { question: question.value }),
  () => (question.value = undefined),
)

function ask(words: Words): Promise<boolean> {
  open()
  question.value?.answer(false)
  return new Promise((resolve) => {
    question.value = {
      ...words,
      answer(isYes) {
        question.value = undefined
        resolve(isYes)
      },
    }
  })
}

/** Asks the user yes or no. Closing the dialog is a no. */
export function confirm(words: Words): Promise<boolean> {
  const { t } = useLanguage()
  return ask({ confirm: t('queren'), cancel: t('quxiao'), ...words })
}

/** Explains something, in a dialog with a single button. */
export const explain = (words: Omit<Words, 'cancel' | 'advisesNo'>): Promise<boolean> =>
  ask({ confirm: useLanguage().t('okay'), ...words })
