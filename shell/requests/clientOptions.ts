/*
 * Bundles what the clients of both back ends have in common: sending, address, token, error text
 * and the headers that tell where a request comes from. Address and token are handed over as
 * getters, so a change in storage needs no new client.
 */
import type { ClientOptions } from '@common/backend/client'
import type { RawResponse } from '@common/backend/outbox'
import { deviceStorage, type StoredValue } from '@common/runtime/deviceStorage'
import { phone } from '@kit'
import { sendRequest } from './send'

export const requestLanguage = () =>
  deviceStorage.language.get() || deviceStorage.systemLanguage.get() || 'zh_CN'

export const sharedClientOptions = (address: StoredValue<string>, token: Pick<StoredValue<string>, 'get'>) =>
  ({
    send: async (request, signal) => {
      const response = await sendRequest(request, signal)
      // An error status such as 502 leaves the stored cookie as it is.
      if (response.status >= 200 && response.status <= 299) saveCookie(response.headers)
      return response
    },
    address: address.get,
    token: token.get,
    errorText: ({ message }) => message,
  }) satisfies Partial<ClientOptions>

export const originHeaders = () => ({
  Cookie: deviceStorage.cookie.get(),
  'user-agent': phone.system.userAgent,
  'app-version': deviceStorage.version.get(),
  'app-id': phone.runtime.appId,
  lang: requestLanguage(),
})

/** Both back ends share one cookie: the first pair of the latest response that set one. */
function saveCookie({ 'set-cookie': header = '' }: RawResponse['headers']): void {
  // `route=9; Path=/; HttpOnly` gives `route=9`. Without the header there is no pair, and the old
  // cookie stays.
  const [pair] = header.split(';')
  if (pair) deviceStorage.cookie.set(pair)
}
