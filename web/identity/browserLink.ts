import { withQuery } from '@common/texts/addresses'

interface Person {
  twoCode: string
  cardType: string
  country: string
  idCard: string
  surname: string
  name: string
}

interface Session {
  token: string
  id: string
  key: string
}

/**
 * Creates a link to continue in the phone's browser, if the camera doesn't work here. It contains the session and the
 * name, so it requires HTTPS.
 */
export function browserLink(site: string, person: Person, { token, id, key }: Session): string | undefined {
  if (!/^https:\/\//i.test(site) || !token) return undefined
  const { twoCode, cardType, country, idCard, surname, name } = person
  return withQuery(`${site}/kycForm/step`, {
    step: 2,
    twoCode,
    cardType,
    country,
    idCard,
    realName: surname + name,
    surname,
    name,
    t: token,
    i: id,
    k: key,
  })
}
