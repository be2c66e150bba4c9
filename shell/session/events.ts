import '@kit/bus'

/** Events of the app itself. A screen that raises its own adds them beside its code. */
declare module '@kit/bus' {
  interface BusEvents {
    /** The app came to the foreground. */
    app_show: void
    /** A back end no longer knows the session that a request carried. */
    tokenExpired: void
    /** The exchange knows no session of the caller, who may be a guest, or takes it no longer. */
    sessionGone: void
    /** Something has happened in an order that the member has with another member. */
    orderMoved: void
    /** The member was logged out: first the exchange's screens hear of it, then all others. */
    quon_logout: void
    logout: void
  }
}
