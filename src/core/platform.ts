import type { Services } from '#engine/services'

/** The surroundings the client runs in: a browser, a test, or nothing but Node. Set once before anything starts. */
export let platform: Services

export function usePlatform(services: Services): void {
  platform = services
}
