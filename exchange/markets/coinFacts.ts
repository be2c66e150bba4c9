/**
 * Lists fixed public facts about coins, looked up by the code of the coin. There is no logic here,
 * only the shape of an entry and the table itself. Fields are optional because not every fact is
 * stated for every coin, so a reader has to cope with a missing entry as well as with a missing
 * field.
 */
export interface CoinFacts {
  /** The date of the first block or sale. */
  issued?: string
  /** In USDT. */
  issuePrice?: number
  /**
   * In whole coins, not in their smallest units. Missing for coins such as ETH and DOGE, where no
   * maximum is given, so don't read a missing value as 0.
   */
  maxSupply?: number
  /**
   * A full address with its scheme and without a slash at the end.
   */
  site?: string
  /**
   * Either a PDF or an ordinary web page, so don't rely on the file type.
   */
  paper?: string
  /**
   * The start page of a block explorer, not a pattern into which a transaction or an address could
   * be inserted.
   */
  explorer?: string
}

/**
 * Keys are codes in capitals and must match exactly, so "btc" finds nothing. Partial makes the
 * compiler treat each lookup as possibly undefined. Dates are written as year, month and day,
 * which also sorts correctly as text. Large amounts use exponents: 715.7e6 is 715,700,000.
 */
export const coinFacts: Partial<Record<string, CoinFacts>> = {
  BTC: {
    issued: '2009-01-03',
    maxSupply: 21e6,
    site: 'https://bitcoin.org',
    paper: 'https://bitcoin.org/bitcoin.pdf',
    explorer: 'https://mempool.space',
  },
  ETH: {
    issued: '2015-07-30',
    issuePrice: 0.31,
    site: 'https://ethereum.org',
    paper: 'https://ethereum.org/whitepaper',
    explorer: 'https://etherscan.io',
  },
  XRP: {
    issued: '2012-06-02',
    maxSupply: 100e9,
    site: 'https://xrpl.org',
    explorer: 'https://livenet.xrpl.org',
  },
  BNB: { issued: '2017-07-14', issuePrice: 0.15, maxSupply: 200e6, site: 'https://www.bnbchain.org' },
  SOL: {
    issued: '2020-03-16',
    issuePrice: 0.22,
    site: 'https://solana.com',
    paper: 'https://solana.com/solana-whitepaper.pdf',
    explorer: 'https://explorer.solana.com',
  },
  DOGE: { issued: '2013-12-06', site: 'https://dogecoin.com', explorer: 'https://dogechain.info' },
  ADA: {
    issued: '2017-09-29',
    issuePrice: 0.0024,
    maxSupply: 45e9,
    site: 'https://cardano.org',
    explorer: 'https://cardanoscan.io',
  },
  TRX: {
    issued: '2017-08-28',
    issuePrice: 0.0019,
    site: 'https://tron.network',
    explorer: 'https://tronscan.org',
  },
  LINK: {
    issued: '2017-09-19',
    issuePrice: 0.11,
    maxSupply: 1e9,
    site: 'https://chain.link',
    paper: 'https://chain.link/whitepaper',
  },
  SUI: { issued: '2023-05-03', issuePrice: 0.1, maxSupply: 10e9, site: 'https://sui.io' },
  AVAX: { issued: '2020-09-21', issuePrice: 0.5, maxSupply: 715.7e6, site: 'https://www.avax.network' },
  BCH: { issued: '2017-08-01', maxSupply: 21e6, site: 'https://bitcoincash.org' },
  XLM: { issued: '2014-07-31', maxSupply: 50e9, site: 'https://stellar.org' },
  LTC: { issued: '2011-10-07', maxSupply: 84e6, site: 'https://litecoin.org' },
  TON: { issued: '2021-05-07', site: 'https://ton.org', explorer: 'https://tonviewer.com' },
  SHIB: { issued: '2020-08-01', site: 'https://shib.io' },
  DOT: {
    issued: '2020-05-26',
    issuePrice: 0.29,
    site: 'https://polkadot.com',
    paper: 'https://polkadot.com/papers/polkadot-whitepaper.pdf',
    explorer: 'https://polkadot.subscan.io',
  },
  UNI: { issued: '2020-09-17', maxSupply: 1e9, site: 'https://uniswap.org' },
  AAVE: { issued: '2020-10-02', maxSupply: 16e6, site: 'https://aave.com' },
  XMR: { issued: '2014-04-18', site: 'https://www.getmonero.org', explorer: 'https://xmrchain.net' },
  ETC: { issued: '2015-07-30', maxSupply: 210.7e6, site: 'https://ethereumclassic.org' },
  ATOM: { issued: '2019-03-14', issuePrice: 0.1, site: 'https://cosmos.network' },
  FIL: { issued: '2020-10-15', issuePrice: 5, site: 'https://filecoin.io', explorer: 'https://filfox.info' },
  ZEC: { issued: '2016-10-28', maxSupply: 21e6, site: 'https://z.cash' },
  YFI: { issued: '2020-07-17', maxSupply: 36_666, site: 'https://yearn.fi' },
}
