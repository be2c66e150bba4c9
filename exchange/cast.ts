import type { Members } from './members'
import { hashPassword } from './secrets'

/** All of them log in with it. */
export const practicePassword = 'Practice1'

const china = { twoCode: 'CN', areacode: '86', name: '中国' }

/** Who is a member from the start. */
export async function practiceMembers(members: Members, log: (line: string) => void) {
  const password = await hashPassword(practicePassword)
  const rich = members.add({
    phone: { areaCode: '86', number: '13800000001' },
    mail: 'anna@example.com',
    password,
    country: china,
  })
  log(`members: ${rich.mail}, password ${practicePassword}`)
  return { rich }
}
