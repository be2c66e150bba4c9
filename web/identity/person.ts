import { memberId } from '@common/runtime/runtime'
import { viewStorage } from '@common/runtime/viewStorage'
import type { WebTextKey } from '@common/texts/web'

/** Whom the papers are about. */
export interface Person {
  name: string
  surname: string
  idCard: string
}

/** The first thing that is missing, as the text that asks for it. */
export function missingIn({ name, surname, idCard }: Person): WebTextKey | undefined {
  if (!name) return 'kyc.plsInputName'
  if (!surname) return 'kyc.plsInputSurname'
  return idCard ? undefined : 'kyc.plsInputIdNum'
}

/**
 * For the next page of the form. It doesn't go by the address: anybody can write one, and a member would send his papers
 * under another name.
 */
export const leavePerson = ({ name, surname, idCard }: Person): void =>
  viewStorage.person.set({ name, surname, idCard, member: memberId() ?? '' })

/** Nothing when there is none, or another member has left him there. */
export function takePerson(): Person | undefined {
  const { member, ...person } = viewStorage.person.take() ?? {}
  return member !== undefined && member === (memberId() ?? '') ? (person as Person) : undefined
}
