/** Introductions for the first C2C trade. */
export const c2cTours = {
  termGuid: {
    next: 'Next',
  },
  c2cBuyGuid: {
    t1: 'Talk to the seller',
    d1: 'Here you can write to each other until the order is done.',
    t2: 'Pay this sum to this account',
    d2: 'Use your own bank or payment app. A tap copies each line.',
    t3: 'Keep a picture of it',
    d3: 'A picture of the payment helps if the two of you ever disagree.',
    t4: 'Say that you have paid',
    d4: 'Only then does the seller release your coins.',
  },
  c2cSellGuid: {
    t2: 'Release the coins here',
    d2: 'Once the buyer has paid and the money is in your account, this button sends the coins.',
  },
}
