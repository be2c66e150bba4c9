import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill'
import reader from 'zxing-wasm/reader/zxing_reader.wasm?url'

/** Reads codes where the browser itself can't. */
prepareZXingModule({ overrides: { locateFile: () => reader } })

export { BarcodeDetector }
