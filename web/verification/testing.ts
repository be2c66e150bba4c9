import { keepSession } from '../requests/session'
import { testPage } from '../testing'

const security = {
  id: 1,
  phoneVerified: 1,
  emailVerified: 1,
  loginPwdFlag: true,
  allowWithdrawal: true,
  allowWithdrawalCountdown: 0,
}

/** Responses by a part of the URL; undefined is a lost request. */
export type Responses = Record<string, object | undefined | (() => object | undefined)>

/**
 * Opens a page for a member who may send money.
 * Returns a function that lists the fields sent to a URL, with the idempotency key.
 */
export function testMemberPage(ownResponses: Responses) {
  const responses: Responses = {
    '/uc/approve/security/setting': { code: 0, data: security },
    ...ownResponses,
  }
  const requests = testPage(({ url }) => {
    const response = Object.entries(responses).find(([part]) => url.includes(part))?.[1]
    const body = typeof response === 'function' ? response() : response
    return body && { body }
  })
  keepSession({ token: 'T', id: 1 })
  return (part: string) =>
    Promise.all(
      requests
        .filter(({ url }) => url.includes(part))
        .map(async (request): Promise<Record<string, string | null>> => ({
          ...fieldsIn(await request.clone().text()),
          key: request.headers.get('idempotency-key'),
        })),
    )
}

const fieldsIn = (body: string): Record<string, string> =>
  body.startsWith('{') ? JSON.parse(body) : Object.fromEntries(new URLSearchParams(body))
