/*
 * Holds examples of how people ask about each topic in English, for comparison with what a user
 * types. questionsIn cuts each block into lines, and listenerFor turns each line into a set of
 * word beginnings and keeps the best likeness per topic. One close line is therefore enough, and
 * lines don't add up. The words also set the weights: the more topics use a word, the less it
 * tells. A new line can thus change the likeness of other topics, too. Packs without a list of
 * their own get this one.
 */
import type { Questions } from '../topic'

/**
 * One question per line; indentation and blank lines are dropped. Case, apostrophes and
 * punctuation make no difference, and words count by their first six letters, so "withdrawal" and
 * "withdrawing" are both "withdr". "how" stands under 20 of the 24 topics and weighs ln(25/20.5)²,
 * about 0.04, while "leverage" stands under one and weighs about 7.9. Asking "withdrawal pending"
 * gives 1 for withdraw. It shares only "pendin" with "deposit still pending", whose three words
 * weigh the same, 5.3 each, so missing gets 5.3/√(10.6 × 15.9), about 0.41.
 */
export const en: Questions = {
  fees: `
    what are your fees
    how much does trading cost
    why was I charged a fee
    spot fee percentage
    what commission do you take on a trade
    is there a maker and taker fee
    trading is expensive, can I pay less
    can a coupon pay my fees
    do I pay a fee when I close a position
    where did 0.1% of my coins go`,
  funding: `
    what is the funding rate
    why did I pay funding
    when is the next funding
    money is taken from my position every 8 hours
    who pays the funding fee, longs or shorts
    negative funding rate
    how is the funding fee calculated
    how do I avoid funding
    I received a funding payment, what is that
    is funding paid on spot`,
  liquidation: `
    why was my position liquidated
    what is the liquidation price
    I got liquidated
    my position closed by itself and the money is gone
    how do I avoid liquidation
    what does margin call mean
    my margin is almost used up
    how far is my liquidation price
    margin ratio is too high
    forced closing of my futures position`,
  code: `
    I don't get a verification code
    where is my code
    the sms doesn't arrive
    I'm not getting the email with the code
    the code is wrong or expired
    how long is a code valid
    resend the code
    no text message on my phone
    didn't receive the confirmation code
    which code do I have to enter`,
  lostAuthenticator: `
    I lost my authenticator
    I got a new phone and the 2fa codes are gone
    my phone was lost, how do I log in
    google authenticator deleted
    I forgot my password
    I can't log in
    reset my password
    how do I turn off two factor authentication
    I don't have access to my authenticator app anymore
    my old phone is broken and I can't get into my account`,
  secure: `
    how do I protect my account
    is my account safe
    I think I was hacked
    somebody else logged in to my account
    somebody who says he is support asks for my password
    is this a scam
    how do I set up the authenticator
    how do I change my password
    how do I link my email address
    make my account more secure`,
  missing: `
    where is my deposit
    my deposit hasn't arrived
    I sent coins but they are not there
    I sent usdt an hour ago and nothing came
    deposit still pending
    how many confirmations does a deposit need
    my coins are not credited
    how long does a deposit take
    transaction hash shows success but there is no balance here
    missing deposit`,
  withdraw: `
    how do I withdraw
    how do I send my coins to my wallet
    how long does a withdrawal take
    my withdrawal is under review
    withdrawal pending
    can I cancel a withdrawal
    how do I cash out
    minimum withdrawal
    I want to move coins to another exchange
    send coins to a friend who is a member here`,
  locked: `
    why can't I withdraw
    withdrawals are blocked
    I can't send anything for 24 hours
    my account is locked
    withdrawing is not possible after I changed my password
    why is there a 24 hour pause
    nothing can leave my account
    why are my assets frozen
    when can I withdraw again
    why can't I send coins to others`,
  memo: `
    what is a memo
    I forgot the memo
    I sent coins without a memo
    wrong memo
    where do I find my memo
    do I need a tag for xrp
    what is a destination tag
    is the memo required
    the other exchange asks for a memo
    memo or tag, is it the same`,
  networks: `
    which network should I choose
    what is trc20
    erc20 or trc20
    I chose the wrong network
    I sent usdt over the wrong chain
    why are there several networks
    which chain is the cheapest
    difference between bep20 and erc20
    does the network have to be the same
    what is a blockchain network`,
  packets: `
    how do red packets work
    how do I send a red packet
    I didn't get my red packet
    red packet expired
    how do I open a red packet
    can I get my money back from a red packet
    red packet code
    how many people can open one red packet
    gift coins to several friends with a link
    where are my red packets`,
  boxes: `
    what is in a mystery box
    how do I open a mystery box
    how do I get mystery boxes
    where are my boxes
    my mystery box expired
    what can I win in a box
    I completed the challenge, where is my box
    is a mystery box free
    my box is gone
    prizes of mystery boxes`,
  appeal: `
    the seller doesn't release my coins
    I paid but the seller doesn't answer
    the buyer says he has paid but there is no money
    the other side doesn't respond
    how do I appeal
    open a dispute
    the buyer didn't pay
    I have been waiting for the release for an hour
    how long does an appeal take
    the seller wants me to pay more`,
  paidTooLate: `
    I have paid, but the order is cancelled
    I paid and the order was cancelled
    the order expired after I had paid
    I paid too late
    I sent the money but the time had run out
    order cancelled, where is my money
    I forgot to tap that I have paid
    the order ended before I could say that I paid
    I cancelled the order after paying
    money sent, order closed, no coins`,
  bestPrice: `
    how do I buy at the best price
    cheapest way to buy usdt
    can I buy with a credit card
    quick buy
    buy usdt with my bank card
    how does quick selling work
    which way to pay is cheapest
    best price
    buy crypto fast
    sell usdt quickly for the best price`,
  sellToMember: `
    how do I sell to another member
    how do I sell usdt for money
    sell my coins on c2c
    how do I get paid for my coins
    where do I add my bank account to be paid
    turn my coins into cash on my bank account
    the buyer has paid, what now
    should I release the coins now
    sell to a person
    p2p selling`,
  buy: `
    how do I buy bitcoin
    how do I buy my first coins
    I want to buy crypto
    I own no coins yet, where do I begin to buy
    how can I buy usdt
    purchase coins
    where can I buy
    how do I get bitcoin
    buy ethereum with euros
    why can't I buy anything before I verify my identity`,
  buyFromMember: `
    how do I buy from another member
    how does c2c work
    p2p buying
    how do I pay the seller
    buy from a person
    how long do I have to pay the seller
    I paid the seller, what do I tap now
    which ad should I choose
    is it safe to pay a stranger on c2c
    c2c order, how to pay`,
  orders: `
    what is a limit order
    market order or limit order
    difference between market and limit
    why is my limit order not filled
    my order is still open
    buy at a certain price
    what is a market order
    how do I set my own price
    limit price
    order is waiting`,
  futures: `
    how do I trade futures
    how do I open a position
    what is leverage
    how do I go short
    what does long and short mean
    how do I set a stop loss
    what is take profit
    which leverage should I use
    what are perpetual contracts
    how do I move money to my futures account`,
  deposit: `
    how do I deposit
    how do I deposit coins
    where is my deposit address
    how do I top up
    how do I send coins here from another exchange
    receive bitcoin from my wallet
    minimum deposit
    what is my usdt address
    add funds
    transfer coins from my wallet to this app`,
  start: `
    I'm new here
    how does this app work
    how do I start
    where do I begin
    is this real money
    what is a practice exchange
    can I practise without real money
    my first minutes here
    beginner guide
    which member can I log in as`,
  none: `
    how do I invite friends
    how do I delete my account
    where is my referral code
    how do I close my account
    what time is it
    how are you
    do you have a job for me
    how do I pay taxes
    will bitcoin go up
    how do I change the language`,
}
