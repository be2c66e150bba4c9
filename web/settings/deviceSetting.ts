import type { StoredValue, KeyFor } from '@common/runtime/deviceStorage'
import { onBeforeUnmount, type Ref, shallowRef } from 'vue'
import { readFromApp, expose, saveInApp } from '../page/bridge'

interface DeviceSettingOptions<Value> {
  setting: StoredValue<Value, KeyFor<'read'> & KeyFor<'write'>>
  /** This view's copy, shown until the app has sent its value. Needed if it has another key. */
  copy?: StoredValue<Value>
  /** The app calls this page function with the stored text. */
  pageFunction: 'setUnitType' | 'setKlineSetup' | 'setOrderConfirm' | 'setMarketPing'
}

export function useDeviceSetting<Value>({
  setting,
  copy = setting,
  pageFunction,
}: DeviceSettingOptions<Value>): {
  chosen: Readonly<Ref<Value>>
  choose: (value: Value) => void
} {
  const chosen = shallowRef(copy.get())
  let isChosen = false

  // Ignore a stored value that arrives after the user's choice.
  const stop = expose(pageFunction, (text: string) => void (isChosen || (chosen.value = setting.read(text))))
  onBeforeUnmount(stop)
  readFromApp(setting, pageFunction)

  function choose(value: Value) {
    isChosen = true
    chosen.value = value
    copy.set(value)
    saveInApp(setting, value)
  }
  return { chosen, choose }
}
