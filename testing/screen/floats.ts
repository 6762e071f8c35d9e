import type { ScreenClient } from '../screenClient'

/** Waits until this message is shown on the screen. */
export const floated = (client: ScreenClient, words: string) =>
  client.until(() => client.texts().includes(words), `the float ${words}`)
