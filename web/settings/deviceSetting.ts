import type { PageFunctions } from '@common/runtime/bridge'
import type { StoredValue, KeyFor } from '@common/runtime/deviceStorage'
import { onBeforeUnmount, type Ref, shallowRef } from 'vue'
import { readFromApp, expose, saveInApp } from '../page/bridge'

/** Page functions that the app calls with the stored text. */
type AnswerFunction = 'setUnitType' | 'setKlineSetup' | 'setOrderConfirm' | 'setMarketPing'

interface DeviceSettingOptions<Value> {
  setting: StoredValue<Value, KeyFor<'read'> & KeyFor<'write'>>
  /** This view's copy, shown until the app has answered. Needed if it has another key. */
  copy?: StoredValue<Value>
  answer: AnswerFunction & keyof PageFunctions
}

/** A setting stored by the app, where the native screens read it. */
export function useDeviceSetting<Value>({ setting, copy = setting, answer }: DeviceSettingOptions<Value>): {
  chosen: Readonly<Ref<Value>>
  choose: (value: Value) => void
} {
  const chosen = shallowRef(copy.get())
  let isChosen = false

  // Ignore a stored value that arrives after the user's choice.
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
