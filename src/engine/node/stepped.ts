import { Failures } from '../failures'
import { FRAME_TIME, FrameClock } from '../frameClock'
import { FrameTimers } from '../frameTimers'
import { MemoryStore } from '../memoryStore'
import type { ResourceLoader } from '../resourceLoader'
import type { Device, KeyValueStore, Services } from '../services'
import { Tweens, useTweens } from '../tweens'
import { ScriptedShell } from './shell'
import { SilentSound } from './sound'

export interface SteppedOptions {
  /** Where the wall clock of stepped frames begins. */
  time?: number
  random?: () => number
  /** What the device has kept from an earlier page. */
  storage?: KeyValueStore
  device?: Partial<Device>
}

export interface SteppedServices extends Services {
  readonly frame: FrameClock
  readonly timer: FrameTimers
  readonly loader: ResourceLoader
  readonly sound: SilentSound
  readonly shell: ScriptedShell
  /** Runs that many frames. */
  step(frames?: number, elapsed?: number): void
}

/** Services whose time stands still until it is stepped. They need neither Node nor a page: the caller brings the I/O. */
export function createSteppedServices(
  options: SteppedOptions,
  connect: (report: (error: unknown) => void) => Pick<SteppedServices, 'loader' | 'http' | 'sockets'>,
): SteppedServices {
  const failures = new Failures()
  const { report } = failures
  const frame = new FrameClock(report)
  const timer = new FrameTimers(frame, report)
  useTweens(new Tweens(frame, report))
  const begin = options.time ?? Date.UTC(2026, 0, 5, 4)
  const connections = connect(report)
  connections.loader.timer = timer
  return {
    ...connections,
    frame,
    timer,
    sound: new SilentSound(timer),
    storage: options.storage ?? new MemoryStore(),
    device: {
      isShell: false,
      isMiniGame: false,
      isIOS: false,
      isIPad: false,
      isPhone: false,
      isDesktop: true,
      hasAstc: false,
      savesData: false,
      copyText() {},
      openPage() {},
      restart() {},
      clearFiles() {},
      ...options.device,
    },
    shell: new ScriptedShell(),
    random: options.random ?? Math.random,
    wallClock: () => begin + frame.realNow,
    onError: failures.onError,
    step(frames = 1, elapsed = FRAME_TIME) {
      for (let i = 0; i < frames; i++) frame.step(elapsed)
    },
  }
}
