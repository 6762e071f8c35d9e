import { type AnySample, openSample, prepareSample } from '#boot/dev/sample'
import { samples } from '#boot/dev/samples'
import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import { ACCOUNTS, SERVER_ID } from '#testing/screen/accounts'
import type { TourClient } from './tourClient'

/** Game time on the main screen before everything has loaded; its frames are measured in this time. */
const ARRIVAL_MS = 20_000
const STAGE_MS = 10_000
/** Game time that a panel gets to open, and to close. */
const OPEN_MS = 700
const CLOSE_MS = 300
/** Game time after which unused files are released. */
const SWEEP_MS = 150_000

export interface Tour {
  /** The longest frame of each panel's opening, in milliseconds. */
  longest: [panel: string, ms: number][]
  /** Panels that did not open, with the reason. */
  missed: string[]
}

/** One sample of each panel, with the showcase account if possible. */
function oneOfEach(): AnySample[] {
  const chosen = new Map<string, AnySample>()
  for (const sample of samples) {
    if (sample.account === 'none') continue
    const known = chosen.get(sample.panel)
    if (!known || (known.account === 'new' && sample.account !== 'new')) chosen.set(sample.panel, sample)
  }
  return [...chosen.values()]
}

/** Opens and closes each panel once, in one client that draws every frame. */
export class PanelTour {
  readonly #client: TourClient
  /** Milliseconds of the client's work since the last frame, and in each frame before. */
  #work = 0
  #frames: number[] = []
  #isWorking = false

  constructor(client: TourClient, draw: () => void) {
    this.#client = client
    client.isStrict = false
    const { services, line } = client
    const { step, loader } = services
    services.step = (...args) => {
      this.#time(() => {
        step(...args)
        draw()
      })
      this.#frames.push(this.#work)
      this.#work = 0
    }
    // Files and answers arrive between frames. The server's work is not counted.
    const { load } = loader
    loader.load = (url, type, done, options) => load(url, type, file => this.#time(() => done(file)), options)
    const deliver = line.deliver.bind(line)
    line.deliver = arrival => deliver(() => this.#time(arrival))
  }

  /** Measures `work` up to its first wait. */
  #time<T>(work: () => T): T {
    if (this.#isWorking) return work()
    this.#isWorking = true
    const begun = performance.now()
    try {
      return work()
    } finally {
      this.#work += performance.now() - begun
      this.#isWorking = false
    }
  }

  /** The median frame time of the stage. */
  async watchStage(): Promise<number> {
    await this.#client.call('note', ACCOUNTS.showcase, SERVER_ID)
    await this.#client.run(ARRIVAL_MS)
    this.#frames = []
    await this.#client.run(STAGE_MS)
    return this.#frames.sort((a, b) => a - b)[this.#frames.length >> 1]
  }

  /**
   * Opens all panels, or only some. With `again`, each is measured at its second opening, when its files are loaded. At the end
   * the showcase account is on the main screen again.
   */
  async go(names: readonly string[] = [], again = false): Promise<Tour> {
    const tour: Tour = { longest: [], missed: [] }
    const wanted = oneOfEach().filter(({ panel }) => names.length === 0 || names.includes(panel))
    for (const sample of wanted.filter(({ account }) => account !== 'new')) await this.#visit(sample, again, tour)
    // Players don't log in again for each panel, which would have the code of the log-in optimised and kept in memory.
    const ofNew = wanted.filter(({ account }) => account === 'new')
    if (ofNew.length > 0) await this.#enter('new')
    for (const sample of ofNew) await this.#visit(sample, again, tour)
    await this.comeHome()
    return tour
  }

  /** Returns to the main screen of the showcase account and waits until unused files are released. */
  async comeHome(): Promise<void> {
    await this.#enter('showcase')
    this.#client.complaints.take()
    await this.#client.run(SWEEP_MS)
    this.#frames = []
  }

  /** If a panel can't open, earlier samples may have changed the account. It is tried again with the original account. */
  async #visit(sample: AnySample, again: boolean, tour: Tour): Promise<void> {
    this.#client.complaints.take()
    const open = async () => {
      try {
        await prepareSample(this.#client, sample)
        if (again && !sample.once) {
          await this.#open(sample)
          await this.#leave()
        }
        return await this.#open(sample)
      } finally {
        await this.#leave()
      }
    }
    try {
      const longest = await open().catch(() => this.#enter(sample.account === 'new' ? 'new' : 'showcase').then(open))
      tour.longest.push([sample.panel, longest])
    } catch (error) {
      tour.missed.push([`${sample.panel}: ${error}`, ...this.#client.complaints.take()].join('\n'))
    }
  }

  /** Logs in again with the original state of the account. */
  async #enter(account: 'showcase' | 'new'): Promise<void> {
    const client = this.#client
    const name = ACCOUNTS[account]
    await client.call('note', name, SERVER_ID)
    await client.call('restore', name, SERVER_ID)
    await client.switchAccount(name)
    managerHub.uiManager.clearLoginOpenPanel()
    await this.#leave()
  }

  async #leave(): Promise<void> {
    const { uiManager, moduleControllers } = managerHub
    // The HUD of a replay closes only with the replay, which would also hide the panels that follow.
    moduleControllers.battleSceneController?.videoController.exitBattle()
    uiManager.closeAllPanel()
    uiManager.showPanel(PanelId.fightPanel)
    await this.#client.run(CLOSE_MS)
  }

  async #open(sample: AnySample): Promise<number> {
    this.#frames = []
    this.#work = 0
    // A sample's own `open` is not measured, since it may be a command for the server.
    await (sample.open ? openSample(this.#client, sample) : this.#time(() => openSample(this.#client, sample)))
    await this.#client.run(OPEN_MS)
    return Math.max(...this.#frames)
  }
}
