import { loader, pause, ready, textureBytes } from './pageScreen'
import { PanelTour } from './panelTour'
import type { TourPage } from './tour'
import { TourClient } from './tourClient'

// The client alone, with stepped time. Its server runs in a worker, since memory is measured here.

let tour: PanelTour

const page: TourPage = {
  async startTour() {
    const [screen, tables] = await ready
    const worker = new Worker('tourServer.js', { type: 'module' })
    worker.onerror = event => console.error(event.message)
    const client = new TourClient({ loader, tables: new Uint8Array(tables), worker, pause, loadCode: pause })
    tour = new PanelTour(await client.start(), () => screen.draw())
    return { frame: await tour.watchStage(), textures: textureBytes() }
  },
  tour: (names, again) => tour.go(names, again),
  comeHome: () => tour.comeHome(),
  textureBytes,
}
Object.assign(globalThis, { tourPage: page })
