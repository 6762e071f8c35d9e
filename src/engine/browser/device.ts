/*
 * Works out what kind of device the page runs on, from the user agent and the touch points, and
 * offers the few actions that need the browser. The kind is settled once; shell, mini game and
 * data saving are read anew each time.
 */
import type { Device } from '../services'
import type { Host } from './shell'

export function browserDevice(host: { isShell: boolean; isMiniGame: boolean }): Device {
  const agent = navigator.userAgent
  const touch = navigator.maxTouchPoints > 1
  // An iPad presents itself as a Mac, which has no touch screen.
  const isIPad = /iPad/.test(agent) || (/Macintosh/.test(agent) && touch)
  const isIOS = isIPad || /iPhone|iPod/.test(agent)
  const isPhone = !isIPad && /iPhone|iPod|Android.*Mobile|Mobile.*Android/.test(agent)
  let astc: boolean | undefined
  return {
    get isShell() {
      return host.isShell
    },
    get isMiniGame() {
      return host.isMiniGame
    },
    isIOS,
    isIPad,
    isPhone,
    isDesktop: !isIOS && !/Android/.test(agent),
    get hasAstc() {
      // Asked only when needed and then remembered, since the answer costs a graphics context.
      astc ??= readsAstc()
      return astc
    },
    get savesData() {
      return (navigator as { connection?: { saveData?: boolean } }).connection?.saveData === true
    },
    // Browsers refuse this without a tap before it.
    copyText: text => void navigator.clipboard?.writeText(text).catch(error => console.warn('not copied:', error)),
    // Other schemes, such as javascript:, are not opened.
    openPage: url => void (/^https?:/.test(url) && open(url, '_blank', 'noopener')),
    restart: () => location.reload(),
    loadDebugOverlays: () => import('./debugOverlays'),
    clearFiles: () => (globalThis as Host).globalsdk?.clearFiles?.(),
  }
}

function readsAstc(): boolean {
  const gl = document.createElement('canvas').getContext('webgl2')
  const hasAstc = !!gl?.getExtension('WEBGL_compressed_texture_astc')
  // Browsers allow only a limited number of live contexts, so this one is given up at once.
  gl?.getExtension('WEBGL_lose_context')?.loseContext()
  return hasAstc
}
