import { h, shallowRef } from 'vue'
import { createOverlay } from '../../page/overlay'
import { useLanguage } from '../../session/useLanguage'
import AskedDialog, { type Question } from './AskedDialog.vue'

/** Buttons without labels get the usual ones. */
type Words = Omit<Question, 'answer'>

/** The open question, if any. */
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

/** Asks the user to confirm. Resolves with false when the dialog is closed. */
export function confirm(words: Words): Promise<boolean> {
  const { t } = useLanguage()
  return ask({ confirm: t('queren'), cancel: t('quxiao'), ...words })
}

/** Shows a text with a single button. */
export const explain = (words: Omit<Words, 'cancel' | 'advisesNo'>): Promise<boolean> =>
  ask({ confirm: useLanguage().t('okay'), ...words })
