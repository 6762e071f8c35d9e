import { samples } from '#boot/dev/samples'
import type { Node2D, Screen } from '#engine'
import { type Canvas, checkSample } from '#testing/panels/checkSample'
import { Leaks } from '#testing/panels/leaks'
import { type ClientOptions, SteppedClient } from '#testing/screen/steppedClient'
import { graphics, loader, pause, ready, wantsPictures } from './pageScreen'
import type { PanelsPage } from './run'
import { countHeld, passGates, startCrowdedFight } from './stageLoad'
import { film, STRIPS } from './strips'

// Client and server in one page, with stepped time.

/** All modules are in one script, so they load within one turn of the event loop. */
async function newClient(options: ClientOptions = {}): Promise<SteppedClient> {
  const [, tables] = await ready
  return new SteppedClient({ loader, tables: new Uint8Array(tables), pause, loadCode: pause }, options)
}

/** Draws until everything that is drawn has loaded. */
async function settle(screen: Screen): Promise<void> {
  do {
    while (loader.loading) await pause()
    screen.draw()
  } while (loader.loading || screen.isReceiving)
}

let fightFrame: (isRunning: boolean) => void
let passing: { client: SteppedClient; leaks: Leaks } | undefined

const page: PanelsPage = {
  async startFight() {
    const [screen] = await ready
    const client = await (await newClient()).start()
    const keepGoing = await startCrowdedFight(client)
    // Until then the previous frame would stay.
    await settle(screen)
    const { world } = screen
    fightFrame = isRunning => {
      keepGoing()
      if (isRunning) client.services.step()
      // What has not changed would not be drawn again.
      else screen.world = world
      screen.draw()
    }
  },
  frames(count, isRunning) {
    const begun = performance.now()
    let calls = 0
    for (let i = 0; i < count; i++) {
      graphics.calls = 0
      fightFrame(isRunning)
      if (graphics.calls === 0) throw new Error('a frame was not drawn')
      calls = Math.max(calls, graphics.calls)
    }
    return { ms: (performance.now() - begun) / count, calls }
  },
  async passGates() {
    const [screen] = await ready
    if (!passing) {
      const client = await newClient()
      passing = { leaks: new Leaks(client), client: await client.start() }
    }
    const gates = await passGates(passing.client, () => screen.draw())
    // After the second frame, textures that the stage no longer shows are known.
    for (let i = 0; i < 2; i++) screen.draw()
    const held = await countHeld(passing.client, passing.leaks)
    screen.draw()
    return { gates, ...held, textures: graphics.textures.size, buffers: graphics.buffers.size }
  },
  samples: samples.map(({ id, folder }) => ({ id, folder })),

  strips: Object.keys(STRIPS),

  async film(name, height) {
    const [screen] = await ready
    const client = await newClient({ account: STRIPS[name].account, height })
    try {
      return await film(await client.start(), STRIPS[name], async () => {
        await settle(screen)
        graphics.paints = true
        screen.draw()
        graphics.paints = false
        return screen.canvas.toDataURL('image/png')
      })
    } finally {
      await client.close()
    }
  },

  async check(id, size) {
    const [screen] = await ready
    const sample = samples.find(({ id: sampleId }) => sampleId === id)!
    let picture: string | undefined
    let drawCalls = 0

    /** Setting the world forces the next frame to be drawn even if nothing has changed. */
    const draw = (world = screen.world) => {
      const before = screen.world
      screen.world = world
      graphics.calls = 0
      screen.draw()
      screen.world = before
      return graphics.calls
    }
    const callsOf = (root: Node2D) => {
      const total = draw(null)
      root.visible = false
      const others = draw(null)
      root.visible = true
      return total - others
    }
    const canvas: Canvas = {
      begin: wantsPictures ? () => settle(screen) : undefined,
      async look(root) {
        await settle(screen)
        graphics.paints = wantsPictures
        draw()
        graphics.paints = false
        if (wantsPictures) picture = screen.canvas.toDataURL('image/png')
        if (root) drawCalls = callsOf(root)
        return drawCalls
      },
      async textures() {
        await settle(screen)
        return [...graphics.textures.keys()]
      },
    }

    const client = await newClient({ account: sample.account, ...size })
    try {
      const faults = await checkSample(await client.start(), sample, canvas)
      return { faults, picture, drawCalls }
    } catch (error) {
      return { faults: [`the game did not start: ${error}`], drawCalls }
    } finally {
      await client.close()
    }
  },
}
Object.assign(globalThis, { panelsPage: page })
