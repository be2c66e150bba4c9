import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill'
import reader from 'zxing-wasm/reader/zxing_reader.wasm?url'

/** The reader for browsers without one of their own. */
prepareZXingModule({ overrides: { locateFile: () => reader } })

export { BarcodeDetector }
