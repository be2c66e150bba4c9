/*
 * Holds the English help articles as plain data, each under a short name, with a title and a body
 * of paragraphs and lists of steps. The names are the link to the rest: topics that a question can
 * lead to, such as memo, withdraw and buy, are called like the articles here. The type at the end
 * is drawn from these names, so adding or removing an article changes it by itself. Titles are
 * more than headings, since the tests ask each of them as a question and expect its own article
 * back.
 */
import type { Written } from './article'

/**
 * In a text, a string is a paragraph and an inner array is one list of steps: deposit starts with
 * a list of three steps, and three paragraphs follow. The comments between the groups don't divide
 * the object, so a name must be unique among all articles. Figures are written out and tied to no
 * setting, so a changed rule has to be changed here by hand, sometimes twice: the 24 hours stand
 * in both lostAuthenticator and locked. The leverage example holds: a margin of 100 at 10x carries
 * a position of 1000, and 1% of that is 10, a tenth of the margin.
 */
export const en = {
  // Getting started
  start: {
    title: 'Your first minutes here',
    text: [
      'Log in as one of the members whose names this exchange prints when it starts: Anna owns some of everything, and Ben has only just registered. Or register yourself.',
      'Then buy a little of a coin on the {spot} tab, or open a small position on the {contract} tab. Nothing can go wrong: no real money is moved.',
    ],
  },
  deposit: {
    title: 'How do I deposit coins?',
    text: [
      [
        'On the {zichan} tab tap {chongbi}, then {depositOnChain}, and choose the coin.',
        'Choose the network over which your wallet or the other exchange sends.',
        'Copy the address, and the memo if there is one, and send your coins there.',
      ],
      'They are in your spot account as soon as the network has confirmed them often enough. How often that is, and how much you have to send at least, stands below the address.',
      'Coins that come over another network, or without their memo, are lost.',
      'On this practice exchange nobody can send real coins. Deposits are made at the address for faults that it prints when it starts.',
    ],
  },
  buy: {
    title: 'How do I buy my first coins?',
    text: [
      'On the {zichan} tab tap {chongbi}. There are two ways if you own no coins yet:',
      [
        '{buyCryptoCoin}: say how much you want. The app finds the best price for it.',
        '{buyC2CCoin}: choose another member’s ad yourself, and pay them directly.',
      ],
      'Both are open to members who have verified their phone number and their identity.',
    ],
  },
  withdraw: {
    title: 'How do I withdraw coins?',
    text: [
      [
        'On the {zichan} tab tap {woyaotibi}, choose the coin, and then {lianshangWithdraw}.',
        'Choose the network that the receiving side uses. Enter its address, and its memo if it shows one.',
        'Enter the amount, compare everything once more, and confirm it with your codes.',
      ],
      'For that you need a login password and at least two of these: phone, email, authenticator.',
      'We look at every withdrawal first. As long as it is under review, you can cancel it. Once it is sent, nobody can take it back.',
      'Is it for another member? Then choose {internalTransfer.transfer}: the coins are there within seconds.',
    ],
  },
  secure: {
    title: 'How do I protect my account?',
    text: [
      'Tap the person at the top of the {shouye} tab, then your name, then {service.accountSafe}.',
      [
        'Choose a password that you use nowhere else.',
        'Link your phone number and your email address. Your codes go there.',
        'Turn on the {gugeyanzheng}, and write down the key that it shows. It brings your codes back if you lose your phone.',
      ],
      'Our staff never ask for your password or a code. Anyone who does is a scammer.',
    ],
  },

  // Common questions
  code: {
    title: 'Where is my verification code?',
    text: [
      'This exchange sends no messages. It writes every code into its log, on the computer where it runs.',
      'A code is good for 10 minutes. You can ask for a new one after 60 seconds, and after 120 seconds where you confirm a withdrawal or change what protects your account. The button counts down.',
    ],
  },
  lostAuthenticator: {
    title: 'I have lost my authenticator',
    text: [
      [
        'Log in with your password. Where the code of the authenticator is asked for, tap {changeVerifiedMobile} or {changeVerifiedEmail}: the code that we send there lets you in.',
        'Then turn the authenticator off under {service.accountSafe}, {gugeyanzheng}. It asks for a code; tap {verifyP.cantGoogle}',
      ],
      'You don’t know your password either? Tap {forgotpassword} where you log in, and choose a new one.',
      'Have you written down the key that you saw when you set it up? Any authenticator app can make your codes from it again.',
      'For 24 hours after you have turned it off, nothing can leave your account.',
    ],
  },
  locked: {
    title: 'Why can nothing leave my account?',
    text: [
      'You have changed or reset your password, added or changed a phone number or an email address, or turned the authenticator on or off. For 24 hours after that, coins can be neither withdrawn nor sent nor sold to others.',
      'If somebody else has got into your account, this gives you the time to notice it. You can still trade on both markets.',
    ],
  },
  missing: {
    title: 'Where is my deposit?',
    text: [
      'The {zichan} tab shows your last deposit. Tap it to see how often the network has confirmed it.',
      'Is nothing there? Then the network hasn’t seen it yet. Ask the side that has sent it for the transaction hash, and compare network and address with those that you chose here.',
      'Less than the smallest deposit isn’t credited.',
    ],
  },
  packets: {
    title: 'How do red packets work?',
    text: [
      'A red packet holds coins for several people. Under {service.redPackage} you say how many shares it has, how much is in it, and for how many days it can be opened, 7 at most. Then you share it as a picture or a link.',
      'Everybody gets one share. What nobody has opened in time comes back to your spot account.',
    ],
  },
  boxes: {
    title: 'What is in a mystery box?',
    text: [
      'Coins, or a coupon. You win boxes when you reach the steps of the daily spot challenge, and when a friend registers with your invitation.',
      'They wait for you under {service.blind}. Open them within 7 days.',
    ],
  },

  // Trading guide
  orders: {
    title: 'Market order or limit order?',
    text: [
      'A market order is filled at once, at the best prices that others offer. A limit order is filled only at your price or a better one, and waits until then.',
    ],
  },
  fees: {
    title: 'What does trading cost?',
    text: [
      'On the spot market 0.1% of what you receive. In futures 0.05% of the value of your position, once when you open it and once when you close it.',
      'Coupons can pay these fees for you.',
    ],
  },
  futures: {
    title: 'How do I open my first futures position?',
    text: [
      [
        'On the {zichan} tab tap {huazhuan}, and move some USDT from your spot to your futures account.',
        'On the {contract} tab choose {fixed} and a low leverage.',
        'Buy if you expect the price to rise, sell if you expect it to fall.',
        'Set a take-profit and a stop-loss, so that the position closes by itself.',
      ],
      'Leverage multiplies gains and losses alike: with 10x, a price that moves 1% against you costs 10% of your margin.',
    ],
  },
  liquidation: {
    title: 'What is a liquidation price?',
    text: [
      'At this price the margin of a position is used up, and the exchange closes it. The higher the leverage, the closer it lies to the price at which you opened.',
      'More margin moves it away. A stop-loss closes the position earlier, at a loss that you choose yourself.',
    ],
  },
  funding: {
    title: 'What is the funding fee?',
    text: [
      'Every 8 hours those who hold longs and those who hold shorts pay each other, so that the price of the contract stays close to that of the coin. With a positive rate longs pay shorts, with a negative one shorts pay longs.',
      'It only concerns positions that are open at that moment.',
    ],
  },

  // About coins
  networks: {
    title: 'Why does a coin have several networks?',
    text: [
      'Some coins live on several blockchains, each with its own addresses and fees. Sender and receiver have to choose the same one, or the coins may be lost.',
    ],
  },
  memo: {
    title: 'What is a memo?',
    text: [
      'On some networks all members of an exchange share one address. The memo, also called a tag, says whose coins they are. Enter it exactly as the receiving side shows it, or the coins may be lost.',
    ],
  },

  // Trades with others
  buyFromMember: {
    title: 'How do I buy from another member?',
    text: [
      [
        'Open {service.p2p}, choose an ad, and enter how much you want.',
        'Pay the seller outside the app, from an account in your own name. Then tap {c2c.sellFinish}.',
        'The seller checks their account and releases the coins. Until then the exchange holds them for you.',
      ],
      'The order shows how long you have to pay. If you don’t, it is cancelled. Never cancel it yourself after you have paid: the coins would go back to the seller.',
    ],
  },
  sellToMember: {
    title: 'How do I sell to another member?',
    text: [
      [
        'Open {service.p2p}. Under {c2c.my}, {c2c.accounts}, add where you can be paid.',
        'Choose an ad and enter how much you sell. The exchange holds these coins.',
        'When the buyer has paid, look into your account. Is the whole sum there? Then tap {c2c.reciveAndPay}.',
      ],
      'Trust your account alone, never a picture or a message. Released coins don’t come back.',
    ],
  },
  appeal: {
    title: 'What if the other side keeps me waiting?',
    text: [
      'Write in the chat of the order first: most things are settled there.',
      'If that doesn’t help, tap {c2c.appealForm.makeAppeal} and show what proves your side, such as receipts. The order stops, and the coins stay where they are until our support has decided.',
    ],
  },
  paidTooLate: {
    title: 'I have paid, but the order is cancelled',
    text: [
      'Don’t pay again, and keep your receipt. The order ended before you said that you had paid, so its coins went back to the seller. Your money is with the seller.',
      [
        'Open the order under {service.p2p} and copy its number.',
        'Among the shortcuts of the {shouye} tab tap {service.ticket}, then {tickets.submit}. Give the number, and add a picture of the receipt.',
      ],
      'Our support then settles it with the seller. Next time tap {c2c.sellFinish} as soon as the money is sent: from then on the coins are held for you.',
    ],
  },
  bestPrice: {
    title: 'How do I buy or sell at the best price?',
    text: [
      [
        'Open {service.otc}, choose whether you buy or sell, and enter how much.',
        'Choose how you pay or are paid. The way with the best price is marked.',
        'Check the order and place it. It says what to do next, and how long you have for it.',
      ],
      'With a bank card you usually trade with one of our partners, for a fee of 0.2%. In all other ways you trade with another member, without a fee.',
    ],
  },

  // What people agree to
  tradeTerms: {
    title: 'Terms of trades between members',
    text: [
      'You trade with another member, not with the exchange. It holds the seller’s coins until they are released, the order has ended, or our support has decided.',
      'Pay from accounts in your own name, and get paid to accounts in your own name. Money from anyone else may be sent back.',
      'Say that you have paid only after you have, and release the coins as soon as the money is there. In an appeal, the side that hasn’t done its part loses.',
      'This is a practice exchange: the other members are made up, and so is their money. Never send them any.',
    ],
  },
  service: {
    title: 'Terms of Service',
    text: [
      'This is a practice exchange. Prices, balances and trades are made up, and no real money is ever moved.',
      'You may open an account for yourself. Keep your password and your codes to yourself: whoever has them can act in your name.',
      'The exchange forgets everything when it is stopped, your account included.',
    ],
  },
  privacy: {
    title: 'Privacy Policy',
    text: [
      'What you enter stays in the memory of the computer on which this practice exchange runs. It is passed on to nobody.',
      'Codes are never sent by SMS or email. They are written to the log of the exchange.',
    ],
  },
} satisfies Record<string, Written>

/**
 * The names as a union of literals, not just any string. That works because the object is checked
 * with "satisfies": it holds every article to the form of Written but keeps the exact keys. Were
 * the object declared as a Record<string, Written> instead, this type would become string, and a
 * misspelt name would no longer be noticed. When an article is renamed, code that uses this type
 * with the old name stops compiling, which shows where to follow.
 */
export type ArticleName = keyof typeof en
