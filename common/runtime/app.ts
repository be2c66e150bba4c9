/** That of `package.json`: the build writes it here. */
declare const appVersion: string

/** By what back ends know this app. */
export const app = { id: '__UNI__D41E8B3', version: appVersion } as const
