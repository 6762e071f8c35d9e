import { expect, test } from 'vitest'
import { MENU_ICONS } from './home.table'
import { places, tabs } from './panels.table'

test('a screen has the same picture in the menu, on its tab and among the ways to it', () => {
  const medals = new Map([...places, ...tabs].map(([, caption, glyph, of, disc]) => [caption, [glyph, of, disc]]))
  const inMenu = Object.values(MENU_ICONS).filter(([caption]) => medals.has(caption))
  expect(inMenu.length).toBeGreaterThan(10)
  expect(inMenu.map(([caption]) => [caption, medals.get(caption)])).toEqual(inMenu.map(([caption, ...medal]) => [caption, medal]))
})
