import { parseJson } from '@common/records/json'
import { expose } from '@kit/page'

/** Exposes a function that the app calls with JSON. Invalid JSON is ignored. */
export const exposeForJson = <Value>(name: string, handle: (value: Value) => void) =>
  expose(name, (text: string) => {
    const value = parseJson(text)
    if (value !== undefined) handle(value as Value)
  })
