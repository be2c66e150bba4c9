import { packOf } from '@common/texts/languages'

/** What Chinese speakers call coins, in simplified and in traditional signs. The others have no name but their English one. */
const names: Partial<Record<string, readonly [string, string]>> = {
  USDT: ['泰达币', '泰達幣'],
  BTC: ['比特币', '比特幣'],
  ETH: ['以太坊', '以太坊'],
  XRP: ['瑞波币', '瑞波幣'],
  DOGE: ['狗狗币', '狗狗幣'],
  ADA: ['艾达币', '艾達幣'],
  TRX: ['波场', '波場'],
  AVAX: ['雪崩', '雪崩'],
  BCH: ['比特币现金', '比特幣現金'],
  XLM: ['恒星币', '恆星幣'],
  LTC: ['莱特币', '萊特幣'],
  SHIB: ['柴犬币', '柴犬幣'],
  DOT: ['波卡', '波卡'],
  PEPE: ['佩佩蛙', '佩佩蛙'],
  XMR: ['门罗币', '門羅幣'],
  ETC: ['以太经典', '以太經典'],
  ICP: ['互联网计算机', '網際網路電腦'],
  FIL: ['文件币', '檔案幣'],
  VET: ['唯链', '唯鏈'],
  ZEC: ['大零币', '大零幣'],
  SAND: ['沙盒', '沙盒'],
  NEO: ['小蚁', '小蟻'],
  APE: ['猿币', '猿幣'],
  DASH: ['达世币', '達世幣'],
  KSM: ['草间弥生', '草間彌生'],
  SUSHI: ['寿司', '壽司'],
  BAT: ['注意力币', '注意力幣'],
  QTUM: ['量子链', '量子鏈'],
  ONT: ['本体', '本體'],
  RVN: ['渡鸦币', '渡鴉幣'],
  SC: ['云储币', '雲儲幣'],
  BTT: ['比特流', '比特流'],
  CFX: ['树图', '樹圖'],
  CAKE: ['薄饼', '薄餅'],
  DGB: ['极特币', '極特幣'],
  DCR: ['德信币', '德信幣'],
  XEM: ['新经币', '新經幣'],
  XCH: ['奇亚', '奇亞'],
}

/** As somebody who reads this language writes it. */
export const chineseName = ({ code, name }: { code: string; name: string }, language: string): string =>
  names[code]?.[packOf(language) === 'zh_TW' ? 1 : 0] ?? name
