/** Behind the status bar, so that it looks like the top of the screen below it. */
export function headerColour(route: string): string {
  if (route === 'activity' || route.includes('activity?')) return '#F5F7FF'
  if (route.includes('speedExchange')) return '#E9EDFB'
  return route.includes('buyCoin') ? '#F5F5F7' : '#FFF'
}
