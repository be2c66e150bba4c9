type Field = HTMLInputElement | HTMLTextAreaElement | HTMLButtonElement

/** Focuses an invalid field, and marks it until it is valid or the user changes it. */
export function focusField(field: Field): void {
  const disposal = new AbortController()
  const frame = field.closest('.field-frame')
  const removeMark = () => {
    field.removeAttribute('aria-invalid')
    frame?.removeAttribute('data-wrong')
    disposal.abort()
  }
  field.focus()
  field.setAttribute('aria-invalid', 'true')
  frame?.setAttribute('data-wrong', '')
  field.addEventListener(isSelect(field) ? 'click' : 'input', removeMark, { signal: disposal.signal })
  field.addEventListener('blur', () => field.validity.valid && removeMark(), { signal: disposal.signal })
}

/** A `SelectField`. */
const isSelect = (field: Field) => field instanceof HTMLButtonElement

/** Returns the first visible field that is invalid. A `SelectField` without a choice has the class `missing`. */
export const firstInvalidField = (form: HTMLFormElement): Field | undefined =>
  [...form.querySelectorAll<Field>('input, textarea, button.missing')].find(
    (field) => (isSelect(field) || !field.validity.valid) && field.getClientRects().length,
  )
