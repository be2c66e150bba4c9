import { account } from '@common/backend/account'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { base64AsBlob } from '@common/views/files'
import { toast } from '@common/runtime/runtime'
import { interpolate } from '@common/texts/interpolate'
import { onBeforeUnmount, type Ref, shallowRef } from 'vue'
import { showError } from '@common/async/outcome'
import { upload } from '../../requests/exchange'
import { storeFile } from '../../requests/storeFile'
import { useLanguage } from '../../session/useLanguage'
import { pickFile, type Wanted } from './pickFile'

interface Rules {
  most: number
  /** Uploads pictures into this folder of the object store, else through the exchange. */
  folder?: 'PaymentPhoto'
}

/** `files` are the addresses of finished uploads. */
export function useUploads(files: Ref<readonly string[]>, rules: () => Rules) {
  const { t } = useLanguage()
  /** The current upload, with its picture once the phone has prepared it. */
  const pending = shallowRef<{ picture?: string }>()
  /** The upload was lost and can be retried. */
  const isStuck = shallowRef(false)
  /** Local pictures by address, to show them without a download. */
  const seen = new Map<string, string>()
  let running: AbortController | undefined
  let stopPicking = () => {}

  function drop(): void {
    running?.abort()
    running = undefined
    pending.value = undefined
    isStuck.value = false
  }
  function callOff(): void {
    stopPicking()
    drop()
  }

  function send(picture: string, signal: AbortSignal): Promise<Envelope<string>> {
    const blob = base64AsBlob(picture)
    const file = new File([blob], `${Date.now()}.${blob.type === 'image/jpeg' ? 'jpg' : 'png'}`, {
      type: blob.type,
    })
    const { folder } = rules()
    if (folder) return storeFile(file, { folder, signal })
    const form = new FormData()
    form.append('file', file)
    return upload(account.uploadImage, form, signal)
  }

  const keep = (address: string) => void (files.value = [...files.value, address].slice(-rules().most))

  async function take(picture: string): Promise<void> {
    const own = (running = new AbortController())
    pending.value = { picture }
    isStuck.value = false
    const answer = await send(picture, own.signal)
    if (running !== own) return
    isStuck.value = Boolean(answer.isLost)
    if (isStuck.value) return showError(answer)
    drop()
    if (!succeeded(answer) || !answer.data) return showError(answer)
    seen.set(answer.data, picture)
    keep(answer.data)
  }

  const tooLarge = (wanted: Wanted) => {
    if (wanted === 'video') return t('videoMax')
    return wanted === 'picture'
      ? interpolate(t('maxPhoto'), { maxSize: '20M' })
      : interpolate(t('maxLimitFile'), { max: '20M' })
  }

  function pick(wanted: Wanted): void {
    stopPicking()
    stopPicking = pickFile(wanted, {
      begin() {
        // Another file replaces the pending one.
        drop()
        pending.value = {}
      },
      end(picked) {
        drop()
        if ('isTooLarge' in picked) return toast(tooLarge(wanted))
        if ('reason' in picked) return toast(picked.reason || t('czsb'))
        if (rules().most === 1) files.value = []
        if ('address' in picked) keep(picked.address)
        else void take(picked.picture)
      },
    })
  }

  onBeforeUnmount(callOff)

  return {
    pending,
    isStuck,
    sendAgain: () => take(pending.value?.picture ?? ''),
    pictureOf: (address: string) => seen.get(address) ?? address,
    pick,
    callOff,
    remove: (address: string) => void (files.value = files.value.filter((each) => each !== address)),
  }
}
