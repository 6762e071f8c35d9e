import { beforeEach, expect, test, vi } from 'vitest'
import { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { PayType } from '#config/items/itemId.table'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { ChenghaoTemplateInfo } from '#config/titles/chenghaoTemplateList'
import type { Image2D, Label } from '#engine'
import { RoleShapeTemplateInfo } from '#features/growth/outfit/roleShapeTemplateList'
import { configHub, dataHub, managerHub } from '#hubs'
import { rows } from '#testing/testHubs'
import { testScreen } from '#testing/testScreen'
import { loadViews } from '#testing/testViews'
import itemView from '../cells/item.view'
import type { TUINode } from '../kit/tuiNode'
import { centreRow } from './centreRow'
import { HeadItem } from './headItem'
import { MoneyItem } from './moneyItem'

const [STONE, MAN, WOMAN, PLAIN_FRAME, GROUND_FRAME, FIRE_FRAME] = [1202001, 11, 12, 21, 22, 23]
const EFFECT = 500001

let screen: ReturnType<typeof testScreen>
let holder: TUINode
beforeEach(() => {
  const item = (id: number, property = '') => ({ id, property, sheet_pic: 'own', pic: `${id}` })
  const shape = (id: number, needItem: string) => ({ id, needItem })
  screen = testScreen({
    tables: {
      itemtemplateList: rows(
        ItemTemplateInfo,
        ...[item(STONE), item(MAN, 'heads,man'), item(WOMAN), item(PLAIN_FRAME, '1|frames,plain')],
        ...[item(GROUND_FRAME, '1|frames,rich|grounds,blue'), item(FIRE_FRAME, `2|${EFFECT}`)],
      ),
      roleShapeTemplateList: rows(
        RoleShapeTemplateInfo,
        ...[shape(3001, `${MAN},1,1|${WOMAN},1,2`), shape(4001, `${PLAIN_FRAME},1,0`)],
        ...[shape(4002, `${GROUND_FRAME},1,0`), shape(4003, `${FIRE_FRAME},1,0`)],
      ),
      chenghaoTemplateList: rows(ChenghaoTemplateInfo, { id: 1, path: 'titles,first' }, { id: 2, effectId: EFFECT }),
      figureTemplateList: rows(FigureTemplateInfo, { id: EFFECT, path: 'resources/res/spine/fire.lh' }),
    },
  })
  loadViews(screen, itemView)
  // Every sheet is there.
  configHub.spriteSheetList.loadSprite = (_sheet, _picture, done, target) => done.call(target, {} as never)
  holder = managerHub.tCreator.createNode()
  holder.setSize(73, 73)
  screen.root.addChild(holder.component!)
})

const part = (node: TUINode, name: string) => node.component!.childByName(name) as Image2D
/** The last two steps of a picture's address. */
const skin = (node: TUINode, name: string) => {
  const image = part(node, name)
  return image?.visible ? image.skin.split('/').slice(-2).join('/').replace('.png', '') : null
}
const effects = (node: TUINode) =>
  node.component!.children.filter(({ name, visible }) => name === 'effectObj2D' && visible).length

test.each<[head: number, frame: number | null, sex: number, title: number, look: unknown[]]>([
  [3001, null, 1, 0, ['heads/man', 'frames/plain', 'common/TXKD', null, 0]],
  [3001, 4002, 2, 1, ['own/12', 'frames/rich', 'grounds/blue', 'titles/first', 0]],
  [3999, 4999, 0, 2, ['heads/man', 'frames/plain', 'common/TXKD', null, 1]],
  [0, 4003, 1, 0, ['10281036yuantouxiang/0', null, 'common/TXKD', null, 1]],
])('head %i in frame %s, sex %i, title %i', (id, frame, sex, title, look) => {
  const head = new HeadItem(holder)
  head.setHeadInfo(id, frame, sex, title)
  screen.services.step()
  const parts = ['touxiang', 'kuang', 'touxiangBg', 'chenghaoImg'].map(name => skin(head, name))
  expect([...parts, effects(head)]).toEqual(look)
  expect(head.component!.scaleX).toBe(0.5)
})

test('the own head follows the player; a tap on another one asks for its profile', () => {
  const { selfPlayerInfo: player } = dataHub
  const head = new HeadItem(holder)
  screen.services.step()
  Object.assign(player, { userId: 7, headId: 3001, userSex: 1 })
  head.setSelfHead()
  player.userSex = 2
  player.selfPlayerInfoUpdate()
  expect(skin(head, 'touxiang')).toBe('own/12')
  head.setLookOther(7, 1)
  head.look()
  expect(screen.sent.length).toBe(0)
  head.setLookOther(8, 1)
  head.look()
  expect(screen.sent.length).toBe(1)
  head.dispose()
  player.selfPlayerInfoUpdate()
})

const money = (type: number) => {
  const item = new MoneyItem(holder)
  item.setInfo(type)
  item.setNormalCallBack()
  screen.services.step()
  const read = () => (part(item, 'moneyLabel') as unknown as Label).text
  return { item, read, picture: skin(item, 'icon'), canAdd: part(item, 'addBtn').visible }
}

test('money and items are counted live; the button leads to more', () => {
  const gold = money(1)
  const stones = money(STONE)
  const anvils = money(PayType.EquipStone)
  expect([gold.picture, gold.read(), stones.picture, stones.read()].map(text => text?.split('/').at(-1))).toEqual([
    ...['1201001', '0', `${STONE}`, '0'],
  ])
  dataHub.selfPlayerInfo.moneyInfo.updateGold(99999)
  dataHub.itemInfoList.updateItemCountByItemTempId(STONE, 12)
  dataHub.itemInfoList.event('item_list_update', [[1]])
  expect([gold.read(), stones.read()]).toEqual(['99999', '12'])
  const show = vi.spyOn(managerHub.uiManager, 'showPanel').mockImplementation(() => {})
  for (const { item } of [gold, stones, anvils]) item.onBgClick()
  const purchase = [PanelId.buyPanel, [1107, 9999, '', 1]]
  expect(show.mock.calls).toEqual([[PanelId.goldShopPanel], purchase, purchase])
  expect(money(PayType.Farm).canAdd).toBe(false)
  gold.item.setAddBtnCallBack(null)
  gold.item.onBgClick()
  expect([show.mock.calls.length, part(gold.item, 'addBtn').visible]).toEqual([3, false])
})

test('while a build is under review nothing leads to payments', () => {
  Object.assign(configHub.gameConfig, { isShenhe: true, isIos: () => true })
  expect([money(1).canAdd, money(2).canAdd, money(STONE).canAdd]).toEqual([false, false, true])
})

test.each(['left', 'center'] as const)('an icon and a text aligned to the %s are centred together', align => {
  const [icon, label] = [managerHub.tCreator.createImage(), managerHub.tCreator.createLabel()]
  for (const node of [icon, label]) holder.addNode(node)
  icon.setSize(40, 40)
  label.setSize(200, 30)
  label.setAlign(align)
  label.setString('1200')
  centreRow(100, icon, label)
  const { x, textX, textWidth } = label.component!
  const [from, to] = [icon.getPosition().x, x + textX + textWidth]
  expect([from + to, to - from]).toEqual([200, 46 + textWidth])
})
