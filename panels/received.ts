import { parseJson } from '@common/records/json'
import { expose } from '@kit/page'

/** Lets the app hand over a record or a list as JSON text. One that can't be read changes nothing. */
export const receive = <Value>(name: string, take: (value: Value) => void) =>
  expose(name, (text: string) => {
    const value = parseJson(text)
    if (value !== undefined) take(value as Value)
  })
