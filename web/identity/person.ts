import { memberId } from '@common/runtime/runtime'
import { viewStorage } from '@common/runtime/viewStorage'
import type { WebTextKey } from '@common/texts/web'

export interface Person {
  name: string
  surname: string
  idCard: string
}

export function missingField({ name, surname, idCard }: Person): WebTextKey | undefined {
  if (!name) return 'kyc.plsInputName'
  if (!surname) return 'kyc.plsInputSurname'
  return idCard ? undefined : 'kyc.plsInputIdNum'
}

/**
 * Passes the person to the next page of the form. Not in the address: a manipulated link could send the documents
 * under another name.
 */
export const savePerson = ({ name, surname, idCard }: Person): void =>
  viewStorage.person.set({ name, surname, idCard, member: memberId() ?? '' })

export function takePerson(): Person | undefined {
  const { member, ...person } = viewStorage.person.take() ?? {}
  return member !== undefined && member === (memberId() ?? '') ? (person as Person) : undefined
}
