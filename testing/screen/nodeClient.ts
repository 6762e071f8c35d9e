import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { createCanvas, GlobalFonts } from '@napi-rs/canvas'
import { startSettings } from '#engine'
import { usePictureLoader } from '#engine/2d/pictures'
import { type GlyphMeasure, useGlyphMeasure } from '#engine/2d/text/glyphs'
import { createNodeLoader, type FileCache } from '#engine/node/index'
import { fontFamily } from '#engine/resourceLoader'
import { freshPack } from '../../tools/pack'
import { type ClientOptions, SteppedClient } from './steppedClient'
import type { Host } from './steppedGame'

// Built while the module loads, so that it does not count towards the time limit of the first test.
const folder = await freshPack()
const tables = new Uint8Array(readFileSync(join(folder, 'resources/tl501.txt')))

// Texts must be as wide as in a page: Chinese characters are square, all others are measured in the game's font.
const fonts = [startSettings.font, startSettings.moreFont]
for (const font of fonts)
  if (!GlobalFonts.register(readFileSync(join(folder, font)), fontFamily(font))) throw new Error(`${font} is unreadable`)
const context = createCanvas(1, 1).getContext('2d')
context.font = `100px ${fonts.map(fontFamily).join()}`
const measure: GlyphMeasure = (_face, char) => (char.codePointAt(0)! > 0x2e7f ? 1 : context.measureText(char).width / 100)

/** Files of the pack, since a test file starts dozens of clients. */
const files: FileCache = new Map()
const pause = () => new Promise<void>(resolve => setImmediate(resolve))

/** A client in Node that uses the small pack. It is not started yet. `end` must be called before the next one is created. */
export function nodeClient(options: ClientOptions | undefined, loadCode: Host['loadCode']) {
  const loader = createNodeLoader(folder, error => console.error(error), files)
  usePictureLoader(loader)
  useGlyphMeasure(measure)
  const client = new SteppedClient({ loader, tables, pause, loadCode }, options)
  async function end(): Promise<void> {
    await client.close()
    loader.destroyAll()
    usePictureLoader(null)
    useGlyphMeasure(null)
  }
  return { client, end }
}
