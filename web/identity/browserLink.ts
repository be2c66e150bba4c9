import { withQuery } from '@common/texts/addresses'

interface Person {
  twoCode: string
  cardType: string
  country: string
  idCard: string
  surname: string
  name: string
}

/** Names the session to the web site, which has none of its own. */
interface Session {
  token: string
  id: string
  key: string
}

/**
 * Where the member can go on in the browser of his phone, if the camera doesn't work here. The link holds his session and his
 * name, so there is none unless the way to the site is encrypted.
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
