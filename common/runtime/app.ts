declare const appVersion: string

/** How the app identifies itself to back ends. */
export const app = { id: '__UNI__D41E8B3', version: appVersion } as const
