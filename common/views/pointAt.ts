type Field = HTMLInputElement | HTMLTextAreaElement

/**
 * Shows somebody the field of a form that isn't right yet: it gets the focus, and stays marked until it is right or
 * somebody writes something else.
 */
export function pointAt(field: Field): void {
  const over = new AbortController()
  const end = () => {
    field.removeAttribute('aria-invalid')
    over.abort()
  }
  field.focus()
  field.setAttribute('aria-invalid', 'true')
  field.addEventListener('input', end, { signal: over.signal })
  field.addEventListener('blur', () => field.validity.valid && end(), { signal: over.signal })
}

/** The first field that is empty or wrong, from top to bottom. Those that may be empty aren't `required`. */
export const firstFault = (form: HTMLFormElement): Field | undefined =>
  [...form.querySelectorAll<Field>('input, textarea')].find(
    (field) => !field.validity.valid && field.getClientRects().length,
  )
