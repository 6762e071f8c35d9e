import type { Sheet } from '../2d/pictures'
import type { FrameLoop, Loader } from '../services'
import type { Screen } from '../stage'
import { world } from './world'

const SPRITES = 'resources/res/effect/effects.atlas'

let opening: Promise<void> | null = null
/** The clock that moves the world. */
let stepping: FrameLoop | null = null

/**
 * Starts to draw the 3D world beneath the UI; further calls change nothing. Loads the 3D library, and is done when its shaders
 * are ready. Without a screen the world only moves.
 */
export function openWorld(screen: Screen | null, frame: FrameLoop, loader: Loader): Promise<void> {
  const step = () => {
    if (!screen?.isStill) world.step(frame.delta)
  }
  if (stepping !== frame) frame.add(step)
  stepping = frame
  if (!screen) return Promise.resolve()
  opening ??= open(screen, loader).catch(error => {
    opening = null
    throw error
  })
  return opening
}

async function open(screen: Screen, loader: Loader): Promise<void> {
  const { WorldRenderer } = await import('./view/worldRenderer')
  const renderer = new WorldRenderer(screen)
  screen.world = renderer
  await renderer.warmUp()
  loader.load(SPRITES, 'sheet', sheet => {
    if (!sheet) return
    sheet.lock = true
    renderer.useSprites(sheet.data as Sheet)
  })
}
