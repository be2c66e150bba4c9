type Field = HTMLInputElement | HTMLTextAreaElement | HTMLButtonElement

/**
 * Shows the user the field of a form that isn't right yet: it gets the focus, and stays marked until it is right or
 * he writes something else.
 */
export function focusField(field: Field): void {
  const over = new AbortController()
  const frame = field.closest('.field-frame')
  const end = () => {
    field.removeAttribute('aria-invalid')
    frame?.removeAttribute('data-wrong')
    over.abort()
  }
  field.focus()
  field.setAttribute('aria-invalid', 'true')
  frame?.setAttribute('data-wrong', '')
  field.addEventListener(isChosen(field) ? 'click' : 'input', end, { signal: over.signal })
  field.addEventListener('blur', () => field.validity.valid && end(), { signal: over.signal })
}

/** Nobody types into it: a tap leads to what there is to choose from. */
const isChosen = (field: Field) => field instanceof HTMLButtonElement

/**
 * The first field that is empty or wrong, from top to bottom. Those that may be empty aren't `required`; one in which nothing
 * is chosen yet says so by the class `missing`.
 */
export const firstInvalidField = (form: HTMLFormElement): Field | undefined =>
  [...form.querySelectorAll<Field>('input, textarea, button.missing')].find(
    (field) => (isChosen(field) || !field.validity.valid) && field.getClientRects().length,
  )
