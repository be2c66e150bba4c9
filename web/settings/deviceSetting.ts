import type { PageFunctions } from '@common/runtime/bridge'
import type { StoredValue, KeyFor } from '@common/runtime/deviceStorage'
import { onBeforeUnmount, type Ref, shallowRef } from 'vue'
import { readFromApp, expose, saveInApp } from '../page/bridge'

/** Page functions that take the stored text of a setting. */
type Answer = 'setUnitType' | 'setKlineSetup' | 'setOrderConfirm' | 'setMarketPing'

interface Places<Value> {
  /** On the device, where the native screens read it. */
  setting: StoredValue<Value, KeyFor<'read'> & KeyFor<'write'>>
  /** In this view, which shows its copy until the device has answered; under another key it's older than the setting. */
  copy?: StoredValue<Value>
  answer: Answer & keyof PageFunctions
}

/** A setting that lies on the device. */
export function useDeviceSetting<Value>({ setting, copy = setting, answer }: Places<Value>): {
  chosen: Readonly<Ref<Value>>
  choose: (value: Value) => void
} {
  const chosen = shallowRef(copy.get())
  let isChosen = false

  // An answer that comes after the user's own choice is old.
  const stop = expose(answer, (text: string) => void (isChosen || (chosen.value = setting.read(text))))
  onBeforeUnmount(stop)
  readFromApp(setting, answer)

  function choose(value: Value) {
    isChosen = true
    chosen.value = value
    copy.set(value)
    saveInApp(setting, value)
  }
  return { chosen, choose }
}
