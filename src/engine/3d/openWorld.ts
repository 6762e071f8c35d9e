import type { Sheet } from '../2d/pictures'
import type { FrameLoop, Loader } from '../services'
import type { Screen } from '../stage'
import { world } from './world'

const SPRITES = 'resources/res/effect/effects.atlas'

let opening: Promise<void> | null = null

/**
 * Begins to draw the 3D world beneath the UI, once, however often it is asked for. Its library comes now, and its shaders
 * are ready when this is done.
 */
export function openWorld(screen: Screen, frame: FrameLoop, loader: Loader): Promise<void> {
  opening ??= open(screen, frame, loader).catch(error => {
    opening = null
    throw error
  })
  return opening
}

async function open(screen: Screen, frame: FrameLoop, loader: Loader): Promise<void> {
  const { WorldRenderer } = await import('./view/worldRenderer')
  const renderer = new WorldRenderer(screen)
  screen.world = renderer
  await renderer.warmUp()
  frame.add(() => world.step(frame.delta))
  loader.load(SPRITES, 'sheet', sheet => {
    if (!sheet) return
    sheet.lock = true
    renderer.useSprites(sheet.data as Sheet)
  })
}
