/*
 * Checks which class `findDetector` picks, with a stubbed global detector and a mocked bundled
 * module.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { findDetector } from './scanner'

class BundledDetector {}
vi.mock('./codes', () => ({ BarcodeDetector: BundledDetector }))
afterEach(() => vi.unstubAllGlobals())

/**
 * An empty list is truthy and still yields a class; only undefined leaves the global without a
 * detector.
 */
const nativeDetector = (formats?: string[]) =>
  formats &&
  class NativeDetector {
    static getSupportedFormats = async () => formats
  }

test.each([
  ['the native detector if it supports QR codes', ['ean_13', 'qr_code'], 'NativeDetector'],
  ['the bundled detector if the native one supports no formats', [], 'BundledDetector'],
  ['the bundled detector if the browser has none', undefined, 'BundledDetector'],
])('uses %s', async (_, formats, reader) => {
  vi.stubGlobal('BarcodeDetector', nativeDetector(formats))
  expect((await findDetector()).name).toBe(reader)
})
