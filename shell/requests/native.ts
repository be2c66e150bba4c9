import type { ClientOptions } from '@common/backend/client'
import type { RawResponse } from '@common/backend/outbox'
import { deviceStorage, type StoredValue } from '@common/runtime/deviceStorage'
import { phone } from '@kit'
import { sendRequest } from './send'

/** The user's language, else the one of the system. */
export const language = () => deviceStorage.language.get() || deviceStorage.systemLanguage.get() || 'zh_CN'

/** How the native half speaks to either back end, whose address and session lie on the phone. */
export const native = (address: StoredValue<string>, token: Pick<StoredValue<string>, 'get'>) =>
  ({
    send: async (request, signal) => {
      const answer = await sendRequest(request, signal)
      if (answer.status >= 200 && answer.status <= 299) keepCookie(answer.headers)
      return answer
    },
    address: address.get,
    token: token.get,
    errorText: ({ message }) => message,
  }) satisfies Partial<ClientOptions>

/** What says from where a request comes. */
export const origin = () => ({
  Cookie: deviceStorage.cookie.get(),
  'user-agent': phone.system.userAgent,
  'app-version': deviceStorage.version.get(),
  'app-id': phone.runtime.appId,
  lang: language(),
})

/** There is one slot for both back ends: the first pair of the latest answer that set one. */
function keepCookie({ 'set-cookie': header = '' }: RawResponse['headers']): void {
  const [pair] = header.split(';')
  if (pair) deviceStorage.cookie.set(pair)
}
