import { platform } from '#core/platform'
import { SILENT_SERVER } from '#engine/waits'

/** `silent` tells that no answer has come yet. Then a `late` one follows, or `never` tells that none will. */
export type News = 'soon' | 'silent' | 'late' | 'never'

/** Asks a web server. Without an answer there is null. */
export function askSoon(url: string, heard: (answer: unknown, news: News) => void, longest = SILENT_SERVER): void {
  let isSilent = false
  const tellSilence = () => {
    isSilent = true
    heard(null, 'silent')
  }
  platform.timer.once(longest, tellSilence, tellSilence)
  platform.http.get(url, 'json', answer => {
    platform.timer.clear(tellSilence, tellSilence)
    heard(answer, !isSilent ? 'soon' : answer ? 'late' : 'never')
  })
}
