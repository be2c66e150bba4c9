// @vitest-environment node
import { account, auth, type SecondStepRequired } from '@common/backend/account'
import { security } from '@common/backend/security'
import type { Session } from '@common/records/member'
import { expect, onTestFinished, test } from 'vitest'
import { exchangeForTests } from '../testing'
import { practicePassword } from './seedMembers'
import { codeAt } from './verification/authenticator'

type Possession = 'address' | 'password' | 'mailbox' | 'authenticator'

const username = 'hugo@example.com'

/** An attacker who controls these possessions of a member with a mail address and an authenticator. */
async function startAttack(possessions: readonly Possession[]) {
  const setup = await exchangeForTests()
  onTestFinished(() => setup.exchange.stop())
  const has = (possession: Possession) => possessions.includes(possession)
  const solvePuzzle = async (type: string, session?: Session) => {
    setup.exchange.faults.fixedCodes(true)
    const { data } = await setup.ask(account.puzzle, { type, username }, session)
    setup.exchange.faults.fixedCodes(false)
    const code = (data as { gap: number }).gap / 260
    return (await setup.ask(account.solvePuzzle, { type, username, code }, session)).data as string
  }
  const readMail = () => (has('mailbox') ? setup.lastCode() : '000000')

  async function resetPassword(newPassWord: string) {
    await setup.ask(auth.resetSendMail, { email: username, check: await solvePuzzle('RESET') })
    const { data } = await setup.ask(auth.checkResetMail, { email: username, code: readMail() })
    const smsCode = (data as { verifyCode: string } | undefined)?.verifyCode ?? ''
    await setup.ask(auth.resetPassword, { type: 0, email: username, newPassWord, smsCode })
  }

  const firstSteps = {
    password: () =>
      setup.ask(auth.login, { username, password: has('password') ? practicePassword : 'Guessed11' }),
    async code() {
      await setup.ask(account.sendMail, {
        type: 'LOGIN1',
        value: username,
        check: await solvePuzzle('LOGIN1'),
        validatetype: 'local',
      })
      return setup.ask(auth.loginByCode, { way: 'mail', reference: username, code: readMail() })
    },
    async reset() {
      await resetPassword('Stolen111')
      return setup.ask(auth.login, { username, password: 'Stolen111' })
    },
  }
  const secondSteps = {
    async mail(reference: string) {
      await setup.ask(account.sendMail, { type: 'LOGIN2', value: reference })
      return setup.ask(auth.loginByCode, { way: 'mail2', reference, code: readMail() })
    },
    google(reference: string) {
      const code = has('authenticator') ? codeAt('PRACTICEPRACTICE', setup.clock.now()) : '000000'
      return setup.ask(auth.loginByCode, { way: 'google', reference, code })
    },
  }

  async function findLogins(): Promise<string[]> {
    const found: string[] = []
    for (const [first, begin] of Object.entries(firstSteps))
      for (const [second, finish] of Object.entries(secondSteps)) {
        setup.clock.advance(60 * 60_000)
        const { code, data } = await begin()
        const isIn = code === 600 && (await finish((data as SecondStepRequired).code)).code === 0
        if (code === 0 || isIn) found.push(`${first}, ${second}`)
      }
    return found
  }
  return { ...setup, solvePuzzle, firstSteps, secondSteps, findLogins }
}

test.each<[Possession[], string[]]>([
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
])('with %j, an attacker can log in by %j only', async (possessions, logins) => {
  expect(await (await startAttack(possessions)).findLogins()).toEqual(logins)
})

test('keeps the authenticator after a password reset by mail until a full login', async () => {
  const { ask, clock, lastCode, solvePuzzle, firstSteps, secondSteps } = await startAttack([
    'mailbox',
    'authenticator',
  ])
  async function closeAuthenticator(first: keyof typeof firstSteps) {
    clock.advance(60_000)
    const { data } = await firstSteps[first]()
    const session = (await secondSteps.google((data as SecondStepRequired).code)).data as Session
    const check = await solvePuzzle('CHANGE', session)
    await ask(account.sendMail, { type: 'CHANGE', value: ' ', check }, session)
    return (await ask(security.closeAuthenticator, { type: 'CHANGE_MAIL', code: lastCode() }, session)).code
  }
  await firstSteps.reset()
  expect([await closeAuthenticator('code'), await closeAuthenticator('reset')]).toEqual([1, 0])
})
