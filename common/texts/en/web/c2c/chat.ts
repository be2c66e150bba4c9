/**
 * Holds the texts of the chat inside an order. They sit under chatPage because c2c.ts spreads this
 * table after ads, whose own offline text would otherwise be replaced by this one.
 */
export const chat = {
  chatPage: {
    tip: "The other side's verified name is {name}. Don't trust accounts in other names, or anyone who wants to trade outside this order.",
    slTip: 'Something wrong?',
    cs: 'Contact support',
    slRes: 'Choose a message',
    slRes2: 'Message the other side',
    sending: 'Sending…',
    repeat: 'No answer yet. Tap to send it again',
    notSent: 'Not sent: there is no connection. It comes back by itself, so please try again in a moment.',
    offline: 'No connection. Trying again…',
  },
}
