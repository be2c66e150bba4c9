export const chat = {
  chatPage: {
    tip: "Your partner's verified name is {name}. Trust no account in another name, and nobody who wants to trade outside this order.",
    slTip: 'Something wrong?',
    cs: 'Contact support',
    slRes: 'Choose a message',
    slRes2: 'Write to your partner',
    sending: 'Sending…',
    repeat: 'Not sent. Tap to try again',
    notSent: 'Not sent: there is no connection. It comes back by itself, so please try again in a moment.',
    offline: 'No connection. Trying again…',
  },
}
