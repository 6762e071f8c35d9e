import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { createCanvas, GlobalFonts } from '@napi-rs/canvas'
import { onTestFinished, vi } from 'vitest'
import { startSettings } from '#engine'
import { usePictureLoader } from '#engine/2d/pictures'
import { type GlyphMeasure, useGlyphMeasure } from '#engine/2d/text/glyphs'
import { createNodeLoader } from '#engine/node/index'
import { fontFamily } from '#engine/resourceLoader'
import { freshPack } from '../tools/pack'
import { type ClientOptions, SteppedClient } from './screen/steppedClient'

export type ScreenClient = SteppedClient

// While the module loads: a build of the pack must not count against the time limit of the first test.
const folder = await freshPack()
const tables = new Uint8Array(readFileSync(join(folder, 'resources/tl501.txt')))

// Texts are as wide as in a page: Chinese characters are square, all others are measured in the game's font.
const family = fontFamily(startSettings.font)
if (!GlobalFonts.register(readFileSync(join(folder, startSettings.font)), family)) throw new Error('the font is unreadable')
const context = createCanvas(1, 1).getContext('2d')
context.font = `100px ${family}`
const measure: GlyphMeasure = (_face, char) => (char.codePointAt(0)! > 0x2e7f ? 1 : context.measureText(char).width / 100)

let current: SteppedClient | undefined

/**
 * The real client with its panels and scenes but no canvas, logged in to a server of its own. It ends with the test, and any
 * error, warning or missing file fails the action that caused it. See `Hand` for what it can do.
 *
 *     const client = await screenClient()
 *     await client.command('give', { item: KEY, count: 2 })
 *     await client.tap('itemList/#0')
 *     expect(client.text('nameLabel')).toBe('龙纹钥匙')
 */
export async function screenClient(options?: ClientOptions): Promise<ScreenClient> {
  if (current) throw new Error('a test has one screen client')
  const loader = createNodeLoader(folder, error => console.error(error))
  usePictureLoader(loader)
  useGlyphMeasure(measure)
  const pause = () => new Promise<void>(resolve => setImmediate(resolve))
  const client = new SteppedClient({ loader, tables, pause, loadCode: vi.dynamicImportSettled }, options)
  current = client
  onTestFinished(async () => {
    current = undefined
    await client.close()
    loader.destroyAll()
    usePictureLoader(null)
    useGlyphMeasure(null)
  })
  return client.start()
}
