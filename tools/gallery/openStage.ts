import { stage } from '#engine'
import { type BrowserServices, createBrowserServices } from '#engine/browser/index'
import type { LoadType } from '#engine/services'
import { openScreen } from '#engine/view/screen'

/** Only the engine, on a page. With `isStill`, frames are only drawn when the caller steps or draws them. */
export async function openStage(isStill = false) {
  const services = await createBrowserServices()
  const { frame, loader } = services
  if (isStill) frame.scale = 0
  const screen = await openScreen(stage, document.body, loader)
  return { services, frame, loader, screen }
}

/** The content of a file in the resource pack; null if it is missing. */
export const loadFile = <T>(loader: BrowserServices['loader'], url: string, type: LoadType): Promise<T | null> =>
  new Promise(done => loader.load(url, type, file => done((file?.data as T) ?? null)))
