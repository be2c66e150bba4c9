/*
 * Offers the platform's endpoints as static methods that pack their arguments into named fields
 * and return what `call` gives them.
 */
import { platform } from '@common/backend/platform'
import { httpRequest } from '../lib/httpRequest'

/**
 * Taken out once at load and called without its object, so `call` can't rely on `this`.
 */
const { call } = httpRequest

/** The platform's configuration, links and packages. Success is code 200 here. */
export class apiService {
  static banner = (positionCode: string) => call(platform.banner, { positionCode })
  static contact = () => call(platform.contact)
  static social = () => call(platform.social)
  static currencySymbol = (tradeType: number | string) => call(platform.currencySymbol, { tradeType })
  static uploadToken = (businessCode: string, type: string) =>
    call(platform.uploadToken, { businessCode, type })
  static lumoConfig = () => call(platform.lumoConfig)
  static lumoAnalysisHeader = () => call(platform.lumoAnalysisHeader)
  static checkDodu = () => call(platform.checkDodu)
}
