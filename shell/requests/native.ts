import type { Manners } from '@common/backend/client'
import type { RawResponse } from '@common/backend/outbox'
import { kept, type Kept } from '@common/halves/kept'
import { phone } from '@kit'
import { carry } from './carry'

/** The user's language, else the one of the system. */
export const language = () => kept.language.get() || kept.systemLanguage.get() || 'zh_CN'

/** How the native half speaks to either back end, whose address and session lie on the phone. */
export const native = (address: Kept<string>, token: Pick<Kept<string>, 'get'>) =>
  ({
    carry: async (request, signal) => {
      const answer = await carry(request, signal)
      if (answer.status >= 200 && answer.status <= 299) keepCookie(answer.headers)
      return answer
    },
    address: address.get,
    token: token.get,
    explain: ({ message }) => message,
  }) satisfies Partial<Manners>

/** What says from where a request comes. */
export const origin = () => ({
  Cookie: kept.cookie.get(),
  'user-agent': phone.system.userAgent,
  'app-version': kept.version.get(),
  'app-id': phone.runtime.appId,
  lang: language(),
})

/** There is one slot for both back ends: the first pair of the latest answer that set one. */
function keepCookie({ 'set-cookie': header = '' }: RawResponse['headers']): void {
  const [pair] = header.split(';')
  if (pair) kept.cookie.set(pair)
}
