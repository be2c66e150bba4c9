import { useTexts } from '../../session/i18n'

/** What people call a service, by its code. */
export function useServiceName() {
  const t = useTexts()
  return (code: string) => String(Reflect.get(t.value.service, code) ?? '')
}
