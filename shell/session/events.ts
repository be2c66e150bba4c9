import '@kit/bus'

/** Events of the app as a whole. Other events are declared beside the code that emits them. */
declare module '@kit/bus' {
  interface BusEvents {
    app_show: void
    /** The platform no longer accepts the session of a request. */
    tokenExpired: void
    /** The exchange doesn't accept the session of a request. The user may be a guest. */
    sessionGone: void
    orderMoved: void
    /** The user was logged out. Screens of the exchange react to the first event, all others to the second. */
    quon_logout: void
    logout: void
  }
}
