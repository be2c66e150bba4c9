import { toast } from '@common/runtime/runtime'
import { copyText } from '@kit/page'
import { onBeforeUnmount, onMounted } from 'vue'
import { useLanguage } from '../session/useLanguage'

export async function copy(text: string): Promise<void> {
  const { t } = useLanguage()
  const isCopied = await copyText(text)
  if (isCopied) getSelection()?.removeAllRanges()
  toast(isCopied ? t('fuzhisuccess') : t('transferInFail'))
}

/**
 * While the screen is there, a tap on a `selector` copies the text of its attribute `data-clipboard-text`.
 *
 * @public
 */
export function useCopy(selector: string): void {
  async function copyFrom({ target }: Event) {
    const text = target instanceof Element && target.closest(selector)?.getAttribute('data-clipboard-text')
    if (typeof text === 'string') await copy(text)
  }

  onMounted(() => document.addEventListener('click', copyFrom))
  onBeforeUnmount(() => document.removeEventListener('click', copyFrom))
}
