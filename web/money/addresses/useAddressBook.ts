/*
 * Lists the saved addresses of one coin, 50 per page, and removes entries after a confirmation.
 * The list changes by being loaded again, not by dropping the row locally.
 */
import { succeeded } from '@common/backend/endpoint'
import { addressBook } from '@common/backend/transfers'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { showError } from '@common/async/outcome'
import { countedPage, usePages } from '@common/async/paging'
import type { SavedAddress } from '@common/records/wallets'
import { showSpinner } from '../../page/toast'
import { useLanguage } from '../../session/useLanguage'
import { confirm } from '../../views/dialog/ask'

export function useAddressBook(coin: string) {
  const { t } = useLanguage()
  const saved = usePages<SavedAddress>(
    async (pageNo, pageSize) =>
      countedPage(await call(addressBook.list, { pageNo, pageSize, chainSymbol: coin }), pageNo),
    50,
  )
  const { run } = useBusy()
  const remove = ({ id }: SavedAddress) =>
    run(async () => {
      // Asked inside `run`, so the open dialog already counts as busy.
      if (!(await confirm({ text: t('withdraw.confirmAddress') }))) return
      const hideSpinner = showSpinner()
      const response = await call(addressBook.remove, { id })
      hideSpinner()
      if (succeeded(response)) toast(t('shancgg'))
      else showError(response)
      // Also after a failure, because the entry may be gone although the response reported an
      // error.
      await saved.refresh({ quiet: true })
    })

  return { saved, remove }
}
