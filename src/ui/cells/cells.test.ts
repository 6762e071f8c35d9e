/*
 * Checks the look and the life of cells and of the career bar on a test screen with small config
 * tables. Tests make cells and set them up first, then let come deliver the views, and read texts,
 * pictures and visibility back from the nodes by path. Records are changed and then told to their
 * cells by disEvent. Disposed cells go back to a pool, so some tests ask the creator for another
 * cell and check that nothing of the last use is left.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import type { Image2D, Label } from '#engine'
import { GemTemplateInfo } from '#features/gear/gem/gemTemplateList'
import { dataHub, managerHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import { ItemInfo } from '#state/itemInfo'
import { rows } from '#testing/testHubs'
import { testScreen } from '#testing/testScreen'
import { loadViews } from '#testing/testViews'
import type { TUINode } from '../kit/tuiNode'
import { HeroFilterOptionView } from './heroFilterOptionView'
import filterView from './heroFilterOptionView.view'
import { HeroNameGrid } from './heroNameGrid'
import nameView from './heroNameGrid.view'
import itemView from './item.view'

const [PLAIN, ARTIFACT, LEADER, GEM, PATTERN, FRAGMENT] = [1, 21, 71, 31, 22, 102]
const [HERO, GOLDEN] = [101, 102]

let screen: ReturnType<typeof testScreen>
beforeEach(() => {
  // The id doubles as name and picture, so rows differ only in id and quality.
  const item = (id: number, quality: number) => ({ id, category_id: id, quality, name: `${id}`, sheet_pic: 's', pic: `${id}` })
  const role = (id: number, quality: number) => ({ id, quality, iconSheetName: 'heads', iconName: `${id}` })
  screen = testScreen({
    tables: {
      itemtemplateList: rows(
        ItemTemplateInfo,
        item(PLAIN, 3),
        item(ARTIFACT, 4),
        item(LEADER, 2),
        item(GEM, 5),
        item(PATTERN, 8),
        item(FRAGMENT, 5),
      ),
      gemTemplateList: rows(GemTemplateInfo, { item_id: GEM, level: 6 }),
      roleTemplateList: rows(RoleTemplateInfo, role(HERO, 4), role(GOLDEN, 6)),
      figureTemplateList: rows(FigureTemplateInfo, ...[500067, 500073].map(id => ({ id, path: `resources/res/spine/${id}.lh` }))),
    },
  })
})

/**
 * Until this runs, cells have no view, and whatever a test has set on them must be kept by the
 * cell itself. Only files that the screen knows are delivered; other waiting ones stay open.
 */
const come = () => {
  loadViews(screen, itemView, filterView, nameView)
  for (const url of screen.waiting.filter(url => screen.files.has(url))) screen.arrive(url, screen.files.get(url)!)
  screen.services.step(3)
}
const part = (cell: TUINode, path: string) => cell.component!.find(path)!
const isShown = (cell: TUINode, path: string) => part(cell, path).visible
/**
 * Gives null for a hidden text, so that a leftover string in a hidden label doesn't count as
 * shown.
 */
const textOf = (cell: TUINode, path: string) => (isShown(cell, path) ? (part(cell, path) as Label).text : null)
const skinOf = (cell: TUINode, path: string) => /([^/]+)\.png$/.exec((part(cell, path) as Image2D).skin)?.[1]
const STARS = [1, 2, 3, 4, 5]
/** How many stars show, and their picture. */
const starsOf = (cell: TUINode, layer = '') => {
  const shown = STARS.filter(i => isShown(cell, `${layer}star${i}`))
  return [shown.length, shown.length ? skinOf(cell, `${layer}star${shown[0]}`) : null]
}
const effects = (cell: TUINode) => cell.component!.children.filter(({ name }) => name === 'effectObj2D').length

/**
 * The fields are assigned before the cell gets the item, so they need no event.
 */
const itemCell = (id: number, fields: Partial<ItemInfo> = {}) => {
  const cell = managerHub.tCreator.createItemGrid()
  const item = Object.assign(ItemInfo.of(id, 1), fields)
  cell.setItemInfo(item)
  return { cell, item }
}

test('each kind of item shows what belongs to it', () => {
  const kinds = [
    itemCell(PLAIN, { count: 123456 }),
    itemCell(PLAIN, { level: 3 }),
    itemCell(ARTIFACT, { level: 5 }),
    itemCell(ARTIFACT, { level: 6 }),
    itemCell(LEADER, { level: 7 }),
    itemCell(GEM, { id: 9 }),
    itemCell(PATTERN),
  ]
  come()
  // Each row holds background, count, level, number of stars, star picture and number of effects.
  // The second item has a count of 1, which isn't shown. Artifacts at levels 5 and 6 show the
  // change of tier: five stars of the first picture, then one of the second.
  const looks = kinds.map(({ cell }) => [
    skinOf(cell, 'bg'),
    textOf(cell, 'countLabel'),
    textOf(cell, 'levelLabel'),
    ...starsOf(cell),
    effects(cell),
  ])
  expect(looks).toEqual([
    ['cells_beibaodibg04', '12.3410000260', null, 0, null, 0],
    ['cells_beibaodibg04', null, null, 0, null, 0],
    ['cells_beibaodibg05', null, null, 5, 'xingxing01', 0],
    ['cells_beibaodibg05', null, null, 1, 'xingxing02', 0],
    ['cells_beibaodibg03', null, null, 5, 'xingxing04', 0],
    ['cells_beibaodibg06', null, '10000071', 0, null, 0],
    ['cells_beibaodibg08', null, null, 0, null, 1],
  ])
})

test('a fragment is marked until its cell shows something else', () => {
  const { cell } = itemCell(FRAGMENT)
  come()
  expect(isShown(cell, 'frag')).toBe(true)
  cell.setItemInfo(ItemInfo.of(PLAIN, 1))
  expect(isShown(cell, 'frag')).toBe(false)
})

test('a cell keeps what was set before it came, follows its item, and forgets all in the pool', () => {
  const { cell, item } = itemCell(PLAIN, { count: 5 })
  // All of this is set before the view is there, and must appear once it has come.
  cell.setSelect(true)
  cell.setSelectBg(true)
  cell.setTipsIconSkin('mark')
  const empty = managerHub.tCreator.createItemGrid()
  empty.setJia(true)
  empty.setIcon('sheet', 'picture')
  come()
  expect([isShown(cell, 'gou'), isShown(cell, 'jia'), isShown(empty, 'jia'), isShown(empty, 'icon')]).toEqual([
    true,
    false,
    true,
    true,
  ])
  expect(cell.component!.children.map(({ name }) => name)).toEqual(expect.arrayContaining(['selectImg122', 'tipsIcon']))
  // Hiding the count outlasts an update of the item; only a text set explicitly brings the label
  // back.
  cell.setCountHide()
  item.count = 7
  item.disEvent()
  expect(textOf(cell, 'countLabel')).toBeNull()
  cell.setCountLabel('3/5')
  expect(textOf(cell, 'countLabel')).toBe('3/5')
  const { component } = cell
  // The two extra pictures, selectImg122 and tipsIcon, have to leave the node before it is used
  // again.
  const children = component!.childCount - 2
  cell.dispose()
  // The cell is in the pool now, so this event must not write a count on it.
  item.disEvent()
  const again = managerHub.tCreator.createItemGrid()
  expect([again.component, component!.childCount, isShown(again, 'gou'), textOf(again, 'countLabel')]).toEqual([
    ...[component, children, false, null],
  ])
  again.setItemInfo(item)
  expect(textOf(again, 'countLabel')).toBe('7')
})

test('the count of a small cell stays readable, and in its place', () => {
  const { cell } = itemCell(PLAIN, { count: 36 })
  come()
  const label = part(cell, 'countLabel') as Label
  const look = () => [
    label.layout.size * label.scaleY,
    label.x + label.width * label.scaleX,
    label.y + label.height * label.scaleY,
  ]
  const [size, right, bottom] = look()
  // The label's size of 22 would appear as 13.2 at this scale. It grows by 18 / 13.2, about 1.36,
  // to 30 units inside the cell, which is 18 / 0.6. Its right and bottom edges must not move.
  cell.setScale(0.6, 0.6)
  expect(look()).toEqual([18 / 0.6, right, bottom].map(value => expect.closeTo(value)))
  cell.setScale(1, 1)
  expect(look()).toEqual([size, right, bottom])
})

test('a hero who wears an artifact looks out of its cell, unless nobody is to', () => {
  const hero = new HeroItemInfo(HERO)
  vi.spyOn(dataHub.heroInfoList, 'getHeroItemInfo').mockReturnValue(hero)
  const worn = [itemCell(ARTIFACT, { equippedHeroId: HERO }).cell, itemCell(ARTIFACT, { equippedHeroId: HERO }).cell]
  // Called before the view is there, so the second cell must not even make the small hero cell:
  // its holder stays without children.
  worn[1].noShowHero()
  come()
  expect(worn.map(cell => [isShown(cell, 'heroCell'), part(cell, 'heroCell').childCount])).toEqual([
    [true, 1],
    [false, 0],
  ])
  const tip = vi.fn()
  managerHub.tipsManager.showItemTip = tip
  worn[0].showTip()
  expect(tip).toHaveBeenCalledWith(worn[0].getItemInfo(), { heroInfo: hero, isBag: false })
})

const heroCell = (stars: number, id = HERO, fields: Partial<HeroItemInfo> = {}) => {
  // The given fields come last and win over the star count and level set here.
  const hero = Object.assign(new HeroItemInfo(id), { starCount: stars, level: 12 }, fields)
  const cell = managerHub.tCreator.createHeroGrid()
  cell.setHeroInfo(hero)
  return { cell, hero }
}

test('stars of heroes stand in the middle, in the colours of their tier', () => {
  const cells = [0, 1, 3, 5, 6, 11].map(stars => heroCell(stars).cell)
  come()
  // The last number is the left edge of the first star, (120 - (27 * shown - 2)) / 2: 47.5 for one
  // star, 20.5 for three, -6.5 for five. Counts 6 and 11 start a new tier with one star.
  expect(cells.map(cell => [...starsOf(cell, 'starLayer/'), part(cell, 'starLayer/star1').x])).toEqual([
    [0, null, 61],
    [1, 'xingxing01', 47.5],
    [3, 'xingxing01', 20.5],
    [5, 'xingxing01', -6.5],
    [1, 'xingxing02', 47.5],
    [1, 'xingxing03', 47.5],
  ])
})

test('the next resonant star breathes until the cell shows something else', () => {
  const { cell, hero } = heroCell(8, HERO, { gongMingStar: 3 })
  cell.setGongMingStarVisible(true)
  come()
  // 1500 in all: the first 1000 fade towards 1, where the star already is, and the next 500 bring
  // it halfway to 0.
  screen.services.step(15, 100)
  expect([...starsOf(cell, 'starLayer/'), part(cell, 'starLayer/star4').alpha]).toEqual([4, 'xingxing01', 0.5])
  // Now all eight stars resonate: three of the second tier show, and star4 must be opaque again
  // although hidden.
  hero.setGongMingStar(8)
  hero.disEvent()
  expect([...starsOf(cell, 'starLayer/'), part(cell, 'starLayer/star4').alpha]).toEqual([3, 'xingxing02', 1])
})

test('marks of heroes: fragments have neither level nor stars, gold shines, a mask stays', () => {
  const { cell } = heroCell(3)
  const fragment = heroCell(3, HERO, { isFragment: true }).cell
  const golden = heroCell(0, GOLDEN).cell
  // A fragment can't be selected: the redraw in come takes the choice back, and getSelect tells
  // so.
  fragment.setSelect(true)
  come()
  expect([textOf(cell, 'levelLabel'), part(fragment, 'levelBg').visible, fragment.getSelect()]).toEqual(['Lv.12', false, false])
  expect([starsOf(fragment, 'starLayer/')[0], effects(cell), effects(golden)]).toEqual([0, 0, 1])
  golden.setGray(true)
  cell.setShowZhan(true)
  cell.setShowZhan(false)
  expect([effects(golden), isShown(cell, 'mask')]).toEqual([0, true])
  cell.setMask(false)
  expect(isShown(cell, 'mask')).toBe(false)
  // Leaves two stars of the second tier on a pooled node. The next cell shows a role without a
  // hero and must have the five stars of the first tier instead.
  const before = heroCell(7).cell
  come()
  before.dispose()
  const bare = managerHub.tCreator.createHeroGrid()
  bare.setHeroTemplateId(HERO)
  expect(starsOf(bare, 'starLayer/')).toEqual([5, 'xingxing01'])
  bare.setStarVisible(false)
  expect([starsOf(bare, 'starLayer/')[0], isShown(bare, 'starBg')]).toEqual([0, false])
})

test('a hero above his name stays marked as long as he is in the line-up', () => {
  const { hero } = heroCell(3, HERO, { stage: 3 })
  const named = new HeroNameGrid()
  named.setHeroInfo(hero)
  named.setShowZhanEvent()
  screen.services.step()
  come()
  // Looks the hero's cell up inside the holder each time, since it is a child of the named one.
  const mark = () => part(named, 'heroPos').children[0].find('zhanbiaozhi')!.visible
  const marks = [true, false, true].map(flag => {
    hero.setShowZhan(flag)
    hero.disEvent()
    return mark()
  })
  expect([textOf(named, 'name'), ...marks]).toEqual(['+3', true, false, true])
})

test('the bar of careers tells of each choice once, the first one by itself', () => {
  const chosen: number[] = []
  const bar = new HeroFilterOptionView(80, career => chosen.push(career), screen)
  screen.services.step()
  come()
  const icons = [0, 5].map(i => bar.getChildByName(`careerIcon${i}` as 'careerIcon0', 'Image'))
  // The first tap repeats the choice that the bar made by itself, and the third repeats the
  // second, so neither calls back. Icon 5 stands for career 1: the place in the bar isn't the
  // career's number. Five gaps of 80 make the distance of 400.
  for (const icon of [icons[0], icons[1], icons[1]]) bar.btnClickBack(icon)
  expect([chosen, icons[1].getPosition().x - icons[0].getPosition().x]).toEqual([[0, 1], 400])
})
