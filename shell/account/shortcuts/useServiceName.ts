import { useTexts } from '../../session/i18n'

/** Returns a function that translates the code of a service. */
export function useServiceName() {
  const t = useTexts()
  return (code: string) => String(Reflect.get(t.value.service, code) ?? '')
}
