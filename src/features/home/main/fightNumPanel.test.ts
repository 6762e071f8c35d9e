import { beforeEach, expect, test } from 'vitest'
import type { Image2D } from '#engine'
import { testScreen } from '#testing/testScreen'
import { loadViews } from '#testing/testViews'
import { FightNumPanel, getNumStr } from './fightNumPanel'
import view from './fightNumPanel.view'

let screen: ReturnType<typeof testScreen>
beforeEach(() => {
  screen = testScreen()
  loadViews(screen, view)
})

test.each([
  [99999, '99999'],
  [100000, '10W'],
  [123456, '12.34W'],
  [100100, '10.01W'],
  [12345678, '1234W'],
  [123456789, '1.234E'],
  [1e12, '1Z'],
])('%i is written %s', (value, text) => {
  expect(getNumStr(value)).toBe(text)
})

/** Pictures, places and heights of the glyphs. */
const shown = (popup: FightNumPanel) =>
  popup.component!.find('root/mask')!.children.flatMap(glyph => {
    const name = /ZLMSZT(\w+)\.png/.exec((glyph as Image2D).skin ?? '')?.[1]
    return name && glyph.visible ? [[name, glyph.x, glyph.y]] : []
  })

test.each([
  [200000, ['lv2', 251, 3], ['lv0', 286, 3], ['lvW', 321, 0]],
  [70, ['lv7', 251, 3], ['lv0', 286, 3]],
])('won %i: each column comes to rest on its glyph, then the popup goes', (added, ...columns) => {
  const popup = new FightNumPanel(123456, added)
  screen.services.step(40)
  const glyphs = shown(popup)
  expect(glyphs.slice(5)).toEqual([['huangW', 156, 3], ['lvjia', 211, 11], ...columns])
  screen.services.step(5, 100)
  expect(popup.component?.destroyed).toBe(false)
  screen.services.step(20, 100)
  expect(popup.component).toBeNull()
  popup.dispose()
})
