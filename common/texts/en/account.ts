export const account = {
  welcomeToTarvello: 'Welcome to Tarvello',
  ExitTheCurrentAccount: 'Log out',

  // The ways to the exchange
  networkSwitch: 'Network line',
  // Its number follows
  line: 'Line ',
}
