import { readFile } from 'node:fs/promises'
import { resolve, sep } from 'node:path'
import { WebSocket } from 'ws'
import { createDecoders } from '../2d/decoders'
import { pictureSize } from '../2d/pictureSize'
import { hierarchyDecoder } from '../3d/hierarchyDecoder'
import { Failures } from '../failures'
import { FRAME_TIME, FrameClock } from '../frameClock'
import { FrameTimers } from '../frameTimers'
import { createHttp } from '../http'
import { MemoryStore } from '../memoryStore'
import { type Decoders, fontFamily, ResourceLoader } from '../resourceLoader'
import type { Device, Services } from '../services'
import { Tweens, useTweens } from '../tweens'
import { WebSockets } from '../webSockets'
import { ScriptedShell } from './shell'
import { SilentSound } from './sound'

export interface NodeOptions {
  /** The folder that relative addresses lie in while the loader has no base path. */
  folder?: string
  /** Frames come by themselves, 30 a second; else a test steps them, and the wall clock moves with them. */
  live?: boolean
  /** Where the wall clock of stepped frames begins. */
  time?: number
  random?: () => number
  device?: Partial<Device>
}

export interface NodeServices extends Services {
  readonly frame: FrameClock
  readonly loader: ResourceLoader
  readonly sound: SilentSound
  readonly shell: ScriptedShell
  /** Runs that many frames. */
  step(frames?: number, elapsed?: number): void
  /** Ends the live frames. */
  stop(): void
}

const decoders: Decoders = {
  ...createDecoders(async answer => {
    const size = pictureSize(new Uint8Array(await answer.arrayBuffer()))
    if (!size) throw new Error('no picture')
    return { ...size, pixels: null }
  }),
  hierarchy: hierarchyDecoder,
  xml: { decode: answer => answer.text() },
  font: { decode: (_answer, url) => fontFamily(url) },
}

/** The surroundings of a client without a screen, and of tests. */
export function createNodeServices(options: NodeOptions = {}): NodeServices {
  const failures = new Failures()
  const { report } = failures
  const frame = new FrameClock(report)
  const timer = new FrameTimers(frame, report)
  useTweens(new Tweens(frame, report))
  const begin = options.time ?? Date.UTC(2026, 0, 5, 4)
  const folder = resolve(options.folder ?? '.')
  const loader = new ResourceLoader(
    (address, signal) => (/^https?:/.test(address) ? fetch(address, { signal }) : readIn(folder, address)),
    decoders,
    report,
  )

  let last = performance.now()
  const live = options.live
    ? setInterval(() => {
        const now = performance.now()
        frame.step(now - last)
        last = now
      }, FRAME_TIME)
    : undefined

  return {
    frame,
    timer,
    loader,
    sound: new SilentSound(timer),
    storage: new MemoryStore(),
    http: createHttp(report),
    // Compressed frames would be made later, from bytes that are the caller's again by then.
    sockets: new WebSockets(url => new WebSocket(url, { perMessageDeflate: false }), report),
    device: {
      isShell: false,
      isMiniGame: false,
      isIOS: false,
      isIPad: false,
      isPhone: false,
      isDesktop: true,
      hasAstc: false,
      copyText() {},
      clearFiles() {},
      ...options.device,
    },
    shell: new ScriptedShell(),
    random: options.random ?? Math.random,
    wallClock: options.live ? Date.now : () => begin + frame.realNow,
    onError: failures.onError,
    step(frames = 1, elapsed = FRAME_TIME) {
      for (let i = 0; i < frames; i++) frame.step(elapsed)
    },
    stop: () => clearInterval(live),
  }
}

async function readIn(folder: string, address: string): Promise<Response> {
  const path = resolve(folder, address)
  if (!path.startsWith(folder + sep)) throw new Error('outside the resource folder')
  const bytes = await readFile(path).catch(() => null)
  return new Response(bytes, { status: bytes ? 200 : 404 })
}
