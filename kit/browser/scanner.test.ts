import { afterEach, expect, test, vi } from 'vitest'
import { findDetector } from './scanner'

class OfTheApp {}
vi.mock('./codes', () => ({ BarcodeDetector: OfTheApp }))
afterEach(() => vi.unstubAllGlobals())

const browserThatReads = (formats?: string[]) =>
  formats &&
  class OfTheBrowser {
    static getSupportedFormats = async () => formats
  }

test.each([
  ['reads QR codes', ['ean_13', 'qr_code'], 'OfTheBrowser'],
  ['lacks the services for it', [], 'OfTheApp'],
  ['has never heard of codes', undefined, 'OfTheApp'],
])('a phone that %s has a reader', async (_, formats, reader) => {
  vi.stubGlobal('BarcodeDetector', browserThatReads(formats))
  expect((await findDetector()).name).toBe(reader)
})
