// @vitest-environment node
import { account, auth, type SecondStepRequired } from '@common/backend/account'
import { security } from '@common/backend/security'
import type { Session } from '@common/records/member'
import { expect, onTestFinished, test } from 'vitest'
import { exchangeForTests } from '../testing'
import { practicePassword } from './cast'
import { codeAt } from './proofs/authenticator'

type Thing = 'address' | 'password' | 'mailbox' | 'authenticator'

const username = 'hugo@example.com'

/** Someone who holds these things of a member with a mail address and an authenticator. */
async function startThief(things: readonly Thing[]) {
  const office = await exchangeForTests()
  onTestFinished(() => office.exchange.stop())
  const has = (thing: Thing) => things.includes(thing)
  const solvePuzzle = async (type: string, session?: Session) => {
    office.exchange.faults.fixedCodes(true)
    const { data } = await office.ask(account.puzzle, { type, username }, session)
    office.exchange.faults.fixedCodes(false)
    const code = (data as { gap: number }).gap / 260
    return (await office.ask(account.solvePuzzle, { type, username, code }, session)).data as string
  }
  const readMail = () => (has('mailbox') ? office.lastCode() : '000000')

  async function resetPassword(newPassWord: string) {
    await office.ask(auth.resetSendMail, { email: username, check: await solvePuzzle('RESET') })
    const { data } = await office.ask(auth.checkResetMail, { email: username, code: readMail() })
    const smsCode = (data as { verifyCode: string } | undefined)?.verifyCode ?? ''
    await office.ask(auth.resetPassword, { type: 0, email: username, newPassWord, smsCode })
  }

  const firstSteps = {
    password: () =>
      office.ask(auth.login, { username, password: has('password') ? practicePassword : 'Guessed11' }),
    async code() {
      await office.ask(account.sendMail, {
        type: 'LOGIN1',
        value: username,
        check: await solvePuzzle('LOGIN1'),
        validatetype: 'local',
      })
      return office.ask(auth.loginByCode, { way: 'mail', reference: username, code: readMail() })
    },
    async reset() {
      await resetPassword('Stolen111')
      return office.ask(auth.login, { username, password: 'Stolen111' })
    },
  }
  const secondSteps = {
    async mail(reference: string) {
      await office.ask(account.sendMail, { type: 'LOGIN2', value: reference })
      return office.ask(auth.loginByCode, { way: 'mail2', reference, code: readMail() })
    },
    google(reference: string) {
      const code = has('authenticator') ? codeAt('PRACTICEPRACTICE', office.clock.now()) : '000000'
      return office.ask(auth.loginByCode, { way: 'google', reference, code })
    },
  }

  /** The ways on which they come in. */
  async function findWays(): Promise<string[]> {
    const found: string[] = []
    for (const [first, begin] of Object.entries(firstSteps))
      for (const [second, finish] of Object.entries(secondSteps)) {
        office.clock.turn(60 * 60_000)
        const { code, data } = await begin()
        const isIn = code === 600 && (await finish((data as SecondStepRequired).code)).code === 0
        if (code === 0 || isIn) found.push(`${first}, ${second}`)
      }
    return found
  }
  return { ...office, solvePuzzle, firstSteps, secondSteps, findWays }
}

test.each<[Thing[], string[]]>([
  [['address'], []],
  [['password'], []],
  [['mailbox'], []],
  [['authenticator'], []],
  [['password', 'mailbox'], ['password, mail']],
  [['password', 'authenticator'], ['password, google']],
  [
    ['mailbox', 'authenticator'],
    ['code, google', 'reset, google'],
  ],
])('an account with an authenticator opens to %j by %j', async (things, ways) => {
  expect(await (await startThief(things)).findWays()).toEqual(ways)
})

test('the mailbox that has reset the password removes no authenticator until its member has logged in with both', async () => {
  const { ask, clock, lastCode, solvePuzzle, firstSteps, secondSteps } = await startThief([
    'mailbox',
    'authenticator',
  ])
  async function closeAuthenticator(first: keyof typeof firstSteps) {
    clock.turn(60_000)
    const { data } = await firstSteps[first]()
    const session = (await secondSteps.google((data as SecondStepRequired).code)).data as Session
    const check = await solvePuzzle('CHANGE', session)
    await ask(account.sendMail, { type: 'CHANGE', value: ' ', check }, session)
    return (await ask(security.closeAuthenticator, { type: 'CHANGE_MAIL', code: lastCode() }, session)).code
  }
  await firstSteps.reset()
  expect([await closeAuthenticator('code'), await closeAuthenticator('reset')]).toEqual([1, 0])
})
