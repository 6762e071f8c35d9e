/*
 * Checks that a cell leaves no trace of its former use when it comes back from the pool. For each
 * kind of cell that `TCreator` makes, it calls one changing method, disposes the cell, makes
 * another and compares that with a cell never used before. Methods are found by name through the
 * prototypes, so a new setter is tested without being listed, unless it needs special arguments.
 * The comparison covers the getters' answers and the node tree, both before and after filling.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { SkillTemplateInfo } from '#config/battle/skillTemplateList'
import { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import type { Image2D, Label, Node2D } from '#engine'
import { EquipLevelInfo } from '#features/gear/equip/equipTemplateList'
import { configHub, dataHub, managerHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import { ItemInfo } from '#state/itemInfo'
import { rows } from '#testing/testHubs'
import { testScreen } from '#testing/testScreen'
import { loadViews } from '#testing/testViews'
import { TCreator } from '../kit/tCreator'
import type { TUINode } from '../kit/tuiNode'
import itemView from './item.view'

type Cell = TUINode & Record<string, (...values: unknown[]) => void>

const [ARTIFACT, HERO, SKILL, EFFECT] = [21, 102, 7, 500073]
/**
 * Taken from the method names: `createHeroGrid` gives `HeroGrid`, while `createNode` gives
 * nothing. A new kind also needs an entry in `content`.
 */
const kinds = Object.getOwnPropertyNames(TCreator.prototype).flatMap(name => /^create(.+Grid)$/.exec(name)?.[1] ?? [])

/** Names of the methods with which screens change a cell. `NO_DEED` has those that need no test. */
const DEED = /^(set|add|hide|noShow|showFace|fold|register)/
const NO_DEED = /^(addWearer|setHierarchy|setPrefab)$/

let screen: ReturnType<typeof testScreen>
/** For each kind of cell, the method that fills it and the arguments. */
let content: Record<string, [deed: string, ...values: unknown[]]>
/** Arguments of the other methods. One that is not listed gets `true`. */
let values: Record<string, unknown[]>

beforeEach(() => {
  const figures = [500067, EFFECT].map(id => ({ id, path: `resources/res/spine/${id}.lh` }))
  screen = testScreen({
    tables: {
      itemtemplateList: rows(ItemTemplateInfo, { id: ARTIFACT, category_id: ARTIFACT, quality: 8, sheet_pic: 's', pic: 'p' }),
      roleTemplateList: rows(RoleTemplateInfo, { id: HERO, quality: 5, iconSheetName: 's', iconName: 'h' }),
      skillTemplateList: rows(SkillTemplateInfo, { id: SKILL, sheet_pic: 's', pic: 'k' }),
      figureTemplateList: rows(FigureTemplateInfo, ...figures),
    },
  })
  loadViews(screen, itemView)
  const item = Object.assign(ItemInfo.of(ARTIFACT, 5), { level: 7, equippedHeroId: HERO })
  const hero = Object.assign(new HeroItemInfo(HERO), { level: 7, starCount: 8, gongMingStar: 3 })
  const elf = { level: 4, template: { oneItemId: ARTIFACT } }
  // The item names a hero as its wearer, so the lookup must find one for the portrait to be drawn.
  vi.spyOn(dataHub.heroInfoList, 'getHeroItemInfo').mockReturnValue(hero)
  vi.spyOn(configHub.equipTemplateList, 'getLevelInfo').mockReturnValue(new EquipLevelInfo(5, 3, '', 's', 'p', []))
  content = {
    ItemGrid: ['setItemInfo', item],
    HeroGrid: ['setHeroInfo', hero],
    EquipGrid: ['setItemInfo', 1, 5, hero],
    ElfGrid: ['setElfItemInfo', elf],
    SkillGrid: ['setSkillData', SKILL, 2],
  }
  values = {
    setHero: [hero],
    setElf: [elf],
    setHeroTemplate: [null],
    setHeroTemplateId: [HERO],
    setEffect: [true, EFFECT],
    setGlowFilter: ['#ff0000'],
    setParent: [screen.root],
    setParentContent: [managerHub.tCreator.createNode()],
    addNode: [managerHub.tCreator.createImage()],
    addTouchCallBack: [() => {}],
  }
})

/** Cells that keep what they showed until they are filled again, which every user does at once. */
const KEEPS = ['SkillGrid']

/**
 * Lists the prototypes from the nearest up to `Object.prototype`, whose own prototype is null and
 * ends the recursion.
 */
const classesOf = (object: object): object[] => {
  const above = Object.getPrototypeOf(object)
  return above ? [above, ...classesOf(above)] : []
}

const NOT_SEEN = /^(__.*|name|parent|view|changes|version|drawOrder|layout|picture.*)$/
/**
 * The first of skin, text and name that is not null decides: a label with empty text counts as
 * showing nothing, and so does an image with the `toumingtuceng` picture. Whatever lies below such
 * a node is left out with it.
 */
const showsNothing = (node: Node2D) =>
  !node.visible || /^$|toumingtuceng/.test((node as Image2D).skin ?? (node as Label).text ?? node.name)

/** All fields and getters of a node, and of those below it that show something. */
function lookOf(node: Node2D): object {
  // Names come from the descriptors, but values are read through the node itself, so getters
  // inherited from a class answer for this node.
  const look: Record<string, unknown> = {}
  for (const part of [node, ...classesOf(node)])
    for (const [name, { get, value }] of Object.entries(Object.getOwnPropertyDescriptors(part)))
      if ((get || typeof value !== 'function') && !NOT_SEEN.test(name)) look[name] = node[name as keyof Node2D]
  // Put last, so that the filtered list replaces a `children` value gathered above.
  return { ...look, children: node.children.filter(child => !showsNothing(child)).map(lookOf) }
}

/** What the cell's getters without arguments return. */
const answersOf = (cell: Cell) =>
  classesOf(cell)
    .flatMap(Object.getOwnPropertyNames)
    .filter(name => /^(get(?!FromPool)|is)/.test(name) && cell[name].length === 0)
    .map(name => [name, cell[name]()])

test.each(kinds)('%s: a cell that is used again is as new', kind => {
  const make = () => (managerHub.tCreator as unknown as Record<string, () => Cell>)[`create${kind}`]()
  const [fill, ...filling] = content[kind]
  const looks = (cell: Cell) => {
    // Read before filling, since filling could cover up what was left behind. For the kinds in
    // `KEEPS` it is null on both sides and so compares equal.
    const empty = KEEPS.includes(kind) ? null : [answersOf(cell), lookOf(cell.component!)]
    cell[fill](...filling)
    screen.services.step(3)
    return { empty, filled: lookOf(cell.component!) }
  }
  const fresh = make()
  // A second cell goes to the pool while `fresh` is still held, so `fresh` remains a cell that was
  // never disposed.
  make().dispose()
  screen.services.step(3)
  const asNew = looks(fresh)
  // A set, because a method that a subclass overrides turns up once for each class that defines
  // it.
  const deeds = new Set(
    classesOf(fresh)
      .flatMap(Object.getOwnPropertyNames)
      .filter(name => DEED.test(name) && !NO_DEED.test(name)),
  )
  for (const deed of deeds) {
    const cell = make()
    const { component } = cell
    // The filling method gets its real content, others their listed arguments, and the rest a
    // single `true`.
    cell[deed](...(deed === fill ? filling : (values[deed] ?? [true])))
    cell.dispose()
    const again = make()
    // Proves that the cell was really used again; a newly built one would pass the next comparison
    // without testing anything.
    expect(again.component).toBe(component)
    expect(looks(again), deed).toEqual(asNew)
    // Hands the cell back, so that the next method finds one in the pool.
    again.dispose()
  }
})
