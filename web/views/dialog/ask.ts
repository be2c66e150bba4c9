/*
 * Asks the member a question in a dialog and hands the answer back as a promise. All callers share
 * one `question`, so a new question replaces an open one. The dialog renders from that state, and
 * its `answer` callback clears the state and settles the promise.
 */
import { errorText } from '@common/async/outcome'
import type { Envelope } from '@common/backend/endpoint'
import { h, shallowRef } from 'vue'
import { createOverlay } from '../../page/overlay'
import { useLanguage } from '../../session/useLanguage'
import QuestionDialog, { type Question } from './QuestionDialog.vue'

type QuestionContent = Omit<Question, 'answer'>

const question = shallowRef<Question>()
const mountDialog = createOverlay(
  () => h(QuestionDialog, { question: question.value }),
  () => (question.value = undefined),
)

function ask(content: QuestionContent): Promise<boolean> {
  mountDialog()
  // A question that is still open counts as refused, so its caller isn't left waiting. This has to
  // come before the assignment below, or the new question would be refused at once.
  question.value?.answer(false)
  return new Promise((resolve) => {
    question.value = {
      ...content,
      answer(isYes) {
        question.value = undefined
        resolve(isYes)
      },
    }
  })
}

/** Resolves with false when the dialog is closed. */
export function confirm(content: QuestionContent): Promise<boolean> {
  const { t } = useLanguage()
  // The content is spread last, so a caller's own labels win: with `confirm: 'Go on'`, the default
  // label isn't shown.
  return ask({ confirm: t('queren'), cancel: t('quxiao'), ...content })
}

/** Shows a text with a single button. */
export const explain = (content: Omit<QuestionContent, 'cancel' | 'highlightsCancel'>): Promise<boolean> =>
  ask({ confirm: useLanguage().t('okay'), ...content })

/** Shows why the exchange has refused a change. */
export const explainError = (response: Envelope): Promise<boolean> => explain({ text: errorText(response) })
