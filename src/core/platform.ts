import type { Services } from '#engine/services'

/** The surroundings the client runs in: a browser, a test, or plain Node. Set once before anything starts. */
export let platform: Services

export function usePlatform(services: Services): void {
  platform = services
}
