import type { ScreenClient } from '../screenClient'

/** Waits until a message floats on the screen. */
export const floated = (client: ScreenClient, words: string) =>
  client.until(() => client.texts().includes(words), `the float ${words}`)
