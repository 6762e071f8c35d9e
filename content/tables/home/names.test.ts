import { expect, test } from 'vitest'
import { PanelId as P } from '#config/panels/panelId.table'
import { getOrMake } from '#core/maps'
import { MENU_ICONS } from '../../sheets/home.table'
import { tabs, ways } from '../../sheets/panels.table'
import { allTexts } from '../texts'
import { menuIcons, modes } from './icons'
import { systems } from './systems'

/** A host's icon leads to its first tab, which has a name of its own. */
const TABS_OF_HOSTS: readonly number[] = [P.normalShopPanel, P.xuanZhuangTeMaiRoleShapeTabView]

const textOf = (id: unknown) => allTexts()[Number(id)]
const targetOf = (trigger: unknown) => Number(String(trigger).split('$')[1])

test('a screen has one name on its icon, tab and card, among the ways to an item, and where the game says when it opens', () => {
  const names: (readonly [panel: number, name: string])[] = [
    ...[...tabs, ...ways].map(([panel, name]) => [panel, name] as const),
    ...systems.map(({ panelId, name }) => [panelId ?? 0, textOf(name)] as const),
    ...menuIcons.map(({ id, trigger }) => [targetOf(trigger), MENU_ICONS[id!][0]] as const),
    ...modes.filter(({ type }) => type === 1).map(({ name, trigger }) => [targetOf(trigger), textOf(name)] as const),
  ]
  const byPanel = new Map<number, string[]>()
  for (const [panel, name] of names)
    if (panel !== 0 && !TABS_OF_HOSTS.includes(panel)) getOrMake(byPanel, panel, () => []).push(name)
  // A short form is a part of the full name.
  const different = [...byPanel.values()].filter(variants => !variants.some(full => variants.every(name => full.includes(name))))
  expect(different).toEqual([])
  expect(byPanel.size).toBeGreaterThan(100)
})
