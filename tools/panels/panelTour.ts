import { type AnySample, openSample, prepareSample } from '#boot/dev/sample'
import { samples } from '#boot/dev/samples'
import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import type { SteppedClient } from '#testing/screen/steppedClient'

/** Game time on the main screen, by which all is there that it shows, and in which its frames are timed. */
const ARRIVAL_MS = 20_000
const STAGE_MS = 10_000
/** Game time that a panel has to show itself, and to go. */
const OPEN_MS = 700
const CLOSE_MS = 300
/** Files that nobody uses are gone by then. */
const SWEEP_MS = 150_000

export interface Tour {
  /** The longest frame of each opening, in milliseconds. */
  longest: [panel: string, ms: number][]
  /** Panels that the showcase could not open. */
  missed: string[]
}

/** One sample of each panel, of the showcase where there is one. */
function oneOfEach(): AnySample[] {
  const found = new Map<string, AnySample>()
  for (const sample of samples) {
    if (sample.account === 'none') continue
    if ((found.get(sample.panel)?.account ?? 'new') === 'new') found.set(sample.panel, sample)
  }
  return [...found.values()]
}

/** Opens each panel once and closes it, in one client that draws every frame. */
export class PanelTour {
  readonly #client: SteppedClient
  /** Milliseconds of script. */
  #frames: number[] = []

  constructor(client: SteppedClient, draw: () => void) {
    this.#client = client
    client.isStrict = false
    const { services } = client
    const { step } = services
    services.step = (...args) => {
      const begun = performance.now()
      step(...args)
      draw()
      this.#frames.push(performance.now() - begun)
    }
  }

  /** The median frame of the stage. */
  async watchStage(): Promise<number> {
    await this.#client.run(ARRIVAL_MS)
    this.#frames = []
    await this.#client.run(STAGE_MS)
    return this.#frames.sort((a, b) => a - b)[this.#frames.length >> 1]
  }

  /** All panels, or only some. */
  async go(names: readonly string[] = []): Promise<Tour> {
    const tour: Tour = { longest: [], missed: [] }
    for (const sample of oneOfEach()) {
      if (names.length > 0 && !names.includes(sample.panel)) continue
      try {
        tour.longest.push([sample.panel, await this.#open(sample)])
      } catch {
        tour.missed.push(sample.panel)
      }
      const { uiManager } = managerHub
      uiManager.closeAllPanel()
      uiManager.showPanel(PanelId.fightPanel)
      await this.#client.run(CLOSE_MS)
    }
    this.#client.complaints.take()
    await this.#client.run(SWEEP_MS)
    return tour
  }

  async #open(sample: AnySample): Promise<number> {
    await prepareSample(this.#client, sample)
    this.#frames = []
    await openSample(this.#client, sample)
    await this.#client.run(OPEN_MS)
    return Math.max(...this.#frames)
  }
}
