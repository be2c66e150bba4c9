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

/** Did the text get onto the clipboard? */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copySelected(text) // pages without a secure address have only the old way
  }
}

function copySelected(text: string): boolean {
  const field = document.createElement('textarea')
  field.value = text
  field.readOnly = true
  field.style.cssText = 'position: fixed; opacity: 0'
  document.body.append(field)
  field.select()
  const isCopied = document.execCommand('copy')
  field.remove()
  return isCopied
}
