/*
 * Fills the register with made-up members, each at a different stage of setting up an account. The
 * shared password is hashed once, and what members.add isn't given is set on the returned accounts
 * afterwards. More members can be added later as friends invited by a host.
 */
import { day } from '../core/clock'
import type { Account, Members } from './register'
import { hashPassword } from '../core/secrets'

/** The password of all seeded members, also for payments. It only guards play money. */
export const practicePassword = 'Practice1'
/**
 * The authenticator test has the same text written out to compute its login code, so change both
 * together.
 */
const authenticator = 'PRACTICEPRACTICE'

const china = { twoCode: 'CN', areacode: '86', name: '中国' }

/** One member for each kind of account. The log describes them. */
export async function practiceMembers(
  members: Members,
  now: number,
  log: (line: string) => void,
): Promise<{ anna: Account; cleo: Account; gina: Account }> {
  const password = await hashPassword(practicePassword)

  const anna = members.add({
    phone: { areaCode: '86', number: '13800000001' },
    mail: 'anna@example.com',
    password,
    country: china,
    createdAt: now - 400 * day,
  })
  verify(anna, 'Anna Lin', password)

  // Has no phone, identity or transaction password, so the steps that add them can be tried from
  // the start.
  const ben = members.add({ mail: 'ben@example.com', password, country: china })

  const cleo = members.add({
    phone: { areaCode: '86', number: '13800000003' },
    mail: 'cleo@example.com',
    password,
    country: china,
    createdAt: now - 90 * day,
    invitedBy: anna.user.id,
  })
  verify(cleo, 'Cleo Wu', password)
  cleo.security.loginVerified = 1
  // One minute, so that the end of a session can be seen without a long wait.
  cleo.sessionLifetimeMs = 60_000

  // Gets no password, which leaves room for setting a first one.
  const finn = members.add({ mail: 'finn@example.com', country: china })

  const gina = members.add({
    phone: { areaCode: '86', number: '13800000007' },
    mail: 'gina@example.com',
    password,
    country: china,
    createdAt: now - 200 * day,
  })
  verify(gina, 'Gina Zhao', password)
  gina.security.certifiedBusinessStatus = 1

  const hugo = members.add({ mail: 'hugo@example.com', password, country: china })
  hugo.authenticator = authenticator
  // The status is kept apart from the key, so both have to be set.
  hugo.security.googleStatus = 1

  log(`the password of all seeded members is ${practicePassword}`)
  log(`${anna.mail} or ${anna.phone?.number}: phone, mail address and identity verified, owns some coins`)
  log(`${ben.mail}: has just registered`)
  log(`${cleo.mail}: logs in with a second step, and is logged out after a minute`)
  log(`${finn.mail}: has no password yet, and logs in with a code`)
  log(`${gina.mail}: a merchant, for trades between two phones`)
  log(
    `${hugo.mail}: has an authenticator, and is asked for one more code at every login; its key is ${authenticator}`,
  )
  return { anna, cleo, gina }
}

/** The friend has no password and logs in with a code. */
export const inviteFriend = (members: Members, host: Account): Account =>
  members.add({
    mail: `friend${members.invitedBy(host.user.id).length + 1}.of.${host.user.uid}@example.com`,
    country: china,
    invitedBy: host.user.id,
  })

/**
 * Marks the identity as verified and sets up payments. The password must be the hash already, as
 * it is stored as it stands; sharing the login hash makes the same password work for both.
 */
function verify(account: Account, realName: string, password: string): void {
  account.transactionPassword = password
  Object.assign(account.security, {
    realVerified: 1,
    fundsVerified: 1,
    realName,
    idCard: '11010119900101****',
    realNameStatus: 'VERIFIED',
    swapSignDisclaimer: 1,
  })
}
