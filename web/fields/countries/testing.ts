import type { Country } from '@common/records/member'

const country = (twoCode: string, areaCode: string, zhName: string, enName: string) =>
  ({ twoCode, areaCode, zhName, enName, name: zhName }) as Country
export const china = country('CN', '86', '中国', 'China')
export const turkey = country('TR', '90', '土耳其', 'Türkiye')
export const us = country('US', '1', '美国', 'United States')
const samoa = country('AS', '1684', '美属萨摩亚', 'American Samoa')
export const vietnam = country('VN', '84', '越南', 'Vietnam')
export const countries = [china, turkey, us, samoa, vietnam]
