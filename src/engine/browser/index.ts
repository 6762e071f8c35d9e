import { hierarchyDecoder } from '../3d/hierarchyDecoder'
import { endBySilence } from '../download'
import { Failures } from '../failures'
import { FrameClock } from '../frameClock'
import { FrameTimers } from '../frameTimers'
import { createHttp } from '../http'
import { type Decoders, ResourceLoader } from '../resourceLoader'
import type { Services } from '../services'
import { startSettings } from '../startSettings'
import { Tweens, useTweens } from '../tweens'
import { WebSockets } from '../webSockets'
import { browserDevice } from './device'
import { runFrames } from './frames'
import { requestFile } from './request'
import { type Host, hostShell } from './shell'
import { BrowserSound } from './sound'
import { installStandInShell, payOrder, SHELL_KINDS } from './standInShell'
import { browserStorage } from './storage'

/** The services, with those parts that only the engine itself uses. */
export interface BrowserServices extends Services {
  readonly frame: FrameClock
  readonly loader: ResourceLoader
}

/** Pictures, sheets, prefabs and fonts are read once the screen is open (view/decoders.ts). */
const decoders: Decoders = {
  hierarchy: hierarchyDecoder,
  /**
   * Only checks that a script is whole: then it ends with its exports. The script runs when it is imported, from the browser's
   * cache.
   */
  script: {
    async decode(answer) {
      if (!/\bexport ?\{[^{}]*\};?\s*$/.test(await answer.text())) throw new Error('cut short')
    },
  },
  xml: { decode: async answer => new DOMParser().parseFromString(await answer.text(), 'text/xml') },
}

/** Everything but the screen. Frames begin at once. */
export function createBrowserServices(): BrowserServices {
  const failures = new Failures()
  addEventListener('error', event =>
    failures.raise(event.message, event.filename, event.lineno, event.colno, event.error ?? undefined),
  )
  addEventListener('unhandledrejection', ({ reason }) => failures.raise(String(reason?.message ?? reason), '', 0, 0, reason))

  const { report } = failures
  const shell = findShell()
  const frame = new FrameClock(report)
  const timer = new FrameTimers(frame, report)
  useTweens(new Tweens(frame, report))
  const stamps = { [startSettings.stamps]: document.documentElement.dataset.stamps ?? '' }
  const loader = new ResourceLoader(endBySilence(requestFile), decoders, report, stamps)
  loader.timer = timer
  runFrames(frame)
  addEventListener('online', () => frame.returned(true))
  return {
    frame,
    timer,
    loader,
    sound: new BrowserSound(loader, report),
    storage: browserStorage(),
    http: createHttp(report),
    sockets: new WebSockets(url => new WebSocket(url), report),
    device: browserDevice(shell),
    shell,
    // Like the stand-in shell, this is never in production.
    ...(import.meta.env.MODE !== 'production' && { payOrder }),
    random: Math.random,
    wallClock: Date.now,
    onError: failures.onError,
  }
}

function findShell() {
  const host = globalThis as Host
  // Never in production: the stand-in lets the page's address say where the log-in goes.
  if (import.meta.env.MODE !== 'production') {
    const settings = new URLSearchParams(location.search)
    const wanted = settings.get('shell')
    if (wanted) installStandInShell(SHELL_KINDS.find(kind => kind === wanted) ?? 'android', host, settings)
  }
  return hostShell(host)
}
