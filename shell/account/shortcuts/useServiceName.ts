/*
 * Gives a function that looks up a service's text by its code when called, with an empty string
 * where there is none.
 */
import { useTexts } from '../../session/i18n'

export function useServiceName() {
  const t = useTexts()
  return (code: string) => String(Reflect.get(t.value.service, code) ?? '')
}
