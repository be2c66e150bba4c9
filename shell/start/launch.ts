import { phone } from '@kit'

/**
 * The link or record that the app was opened with: it is read once each time the app comes to the foreground.
 * No link leads anywhere yet, so it is only dropped; an old one must not act later.
 */
export function handleLaunchArguments(): void {
  phone.runtime.clearLaunchArguments()
}
