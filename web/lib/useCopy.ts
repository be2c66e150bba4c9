import { copyText } from '@kit/page'
import { onBeforeUnmount, onMounted } from 'vue'
import { toast } from './toast'
import { useLanguage } from './useLanguage'

/** While the screen is there, a tap on a `selector` copies the text of its attribute `data-clipboard-text`. */
export function useCopy(selector: string): void {
  const { t } = useLanguage()

  async function copy({ target }: Event) {
    const text = target instanceof Element && target.closest(selector)?.getAttribute('data-clipboard-text')
    if (typeof text !== 'string') return
    const isCopied = await copyText(text)
    if (isCopied) getSelection()?.removeAllRanges()
    toast(isCopied ? t('fuzhisuccess') : t('transferInFail'))
  }

  onMounted(() => document.addEventListener('click', copy))
  onBeforeUnmount(() => document.removeEventListener('click', copy))
}
