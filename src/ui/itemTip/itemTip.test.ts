/*
 * Drives the item tips through their real panels and compares what they send, show and leave open.
 * Before each test a new screen gets small item, award and wardrobe tables, and a fresh
 * TipsManager whose float tips are collected in told. Most tests then open a tip with open(), act
 * on its bar or buttons, and take the sent payloads with requests(). Expected payloads are built
 * by the same message sender, so the tests hold no hand-written bytes.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { EventType } from '#config/eventType.table'
import { AwardTemplateInfo } from '#config/items/awardTemplateList'
import { ItemId } from '#config/items/itemId.table'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import type { Label } from '#engine'
import { BagSelectUseRequest, BagUseRequest } from '#features/gear/bag/messages'
import { WardrobeDyTemplateInfo } from '#features/leader/wardrobe/wardrobeDyTemplateList'
import { dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { rows } from '#testing/testHubs'
import { testScreen } from '#testing/testScreen'
import { loadViews, settle } from '#testing/testViews'
import itemView from '../cells/item.view'
import type { TUIButton } from '../kit/tuiButton'
import { TipsManager } from '../tips/tipsManager'
import type { BaseCountBarUnit } from '../widgets/baseCountBarUnit'
import type { ItemTip } from './itemTip'
import tipView from './itemTip.view'
import { panels } from './panels'

/**
 * These numbers are item ids. The item helper below also uses an id as the category unless a row
 * overrides it, so 309, 501, 503, 312 and 500 are categories as well.
 */
const [PLAIN, MERGE, RANDOM, CHOICE, PILL, BLIND] = [1, 309, 501, 503, 312, 500]
/** A box of choice whose first award has no row. */
const GAPPED = 2
const DRUG = ItemId.Leader_Copy_Hp_Drug

// Later on they come at once.
beforeAll(() => Promise.all(Object.values(panels).map(load => load())))

let screen: ReturnType<typeof testScreen>
/**
 * Both float texts and float descriptions end up here, the latter as seen in the test of pieces.
 */
let told: string[]
beforeEach(() => {
  // The name is the id as text, which is why the pill's message in a later test begins with its
  // number.
  const item = (id: number, more: object = {}) => ({ id, category_id: id, name: `${id}`, can_use: true, ...more })
  screen = testScreen({
    panels,
    tables: {
      itemtemplateList: rows(
        ItemTemplateInfo,
        item(PLAIN, { category_id: 999, can_batch: true }),
        item(MERGE, { single_use_amount: 10 }),
        item(RANDOM, { property: '11' }),
        item(CHOICE, { property: '11|12|13' }),
        item(GAPPED, { category_id: CHOICE, property: '10|12|13' }),
        item(PILL),
        item(BLIND, { deploy_event: '1$4$0$$0$0$0$0' }),
        item(DRUG, { category_id: 317, scriptArr: '2000' }),
      ),
      awardTemplateList: rows(AwardTemplateInfo, ...[11, 12, 13].map(id => ({ id, item_id: PLAIN, amount: id }))),
      wardrobeDyTemplateList: rows(WardrobeDyTemplateInfo, { itemId: PILL, type: 5, dyType: 1, useMax: 8 }),
    },
  })
  loadViews(screen, tipView, itemView)
  // A new manager for each test drops the functions that the test before put on the old one.
  Object.defineProperty(managerHub, 'tipsManager', { value: new TipsManager() })
  told = []
  managerHub.tipsManager.showFloatTip = text => told.push(text)
})

interface Open {
  held?: number
  options?: object
}

/** Opens the tip of an item of the bag. */
async function open(id: number, { held = 4, options = { isBag: true } }: Open = {}) {
  // The id 70 and bag type 1 return in the expected requests. A bag type other than 0 also makes
  // the tip show this record's own count.
  const item = Object.assign(ItemInfo.of(id, held), { id: 70, bagType: 1 })
  managerHub.tipsManager.showItemTip(item, options)
  await settle(screen, 12)
  const tip = managerHub.uiManager.getCurrentPanel() as ItemTip & { onUseClick(): void; bar: BaseCountBarUnit }
  const text = (path: string) => (tip.component!.find(`root/${path}`) as Label).text
  return { item, tip, text }
}
const isOpen = () => managerHub.uiManager.getCurrentPanel() !== null
/**
 * Emptying the list means that each call returns only what was sent since the last one.
 */
const requests = () => screen.sent.splice(0).map(({ payload }) => Array.from(payload))
/**
 * Encodes an expected message with the real sender while the socket's send is swapped for a
 * recorder, so nothing is added to the sent list. The first four bytes are cut off to match the
 * payloads of requests().
 */
const bytesOf = <T>(request: { write(buffer: never, value: T): void }, value: T) => {
  const sent: Uint8Array[] = []
  const { send } = managerHub.socketManager
  managerHub.socketManager.send = buffer => sent.push(buffer.toBytes().slice(4))
  managerHub.bagMessageSender['send'](request as never, value as never)
  // Put back before returning, or later clicks would go to the recorder.
  managerHub.socketManager.send = send
  return Array.from(sent[0])
}
const use = (count: number) => bytesOf(BagUseRequest, { bagType: 1, id: 70, count })

test('using a part of a stack leaves the tip open with a count of 1, using all of it closes the tip', async () => {
  const { item, tip, text } = await open(PLAIN)
  expect([tip.constructor.name, text('layer1/label5'), text('layer3/label')]).toEqual(['ItemBatchUseTip', '4', '1/4'])
  // The bar starts at 1, so adding 2 makes 3 of the 4 held.
  tip.bar.addCount(2)
  tip.onUseClick()
  expect([requests(), isOpen(), text('layer3/label')]).toEqual([[use(3)], true, '1/4'])
  // With 1 left the maximum falls to 1 too, and using that one counts as using the whole stack.
  item.setCount(1)
  item.disEvent()
  expect([text('layer1/label5'), text('layer3/label')]).toEqual(['1', '1/1'])
  tip.onUseClick()
  expect([requests(), isOpen()]).toEqual([[use(1)], false])
})

test('pieces are used in whole sets, and too few for a set are refused', async () => {
  const { tip, text } = await open(MERGE, { held: 67 })
  // From 1 to 5 sets; 67 pieces allow 6.
  tip.bar.addCount(4)
  // Something else has come into the bag.
  dataHub.itemInfoList.event(EventType.ItemList_Update, [[]])
  // The refresh first writes the need of one set, and changeCount then restores 50 for the 5
  // chosen.
  expect([text('layer1/countLabel'), text('layer3/label')]).toEqual(['50/67', '5/6'])
  tip.onUseClick()
  expect([requests(), isOpen()]).toEqual([[use(50)], true])
  // 9 pieces make no set of 10, so the bar is at 0 and only the message appears.
  const few = await open(MERGE, { held: 9 })
  few.tip.onUseClick()
  expect([requests(), told]).toEqual([[], ['10001327']])
})

test('of a box of choice the marked award is taken, the first one unless the player marks another', async () => {
  const choose = (awardId: number) => bytesOf(BagSelectUseRequest, { bagType: 1, id: 70, choices: [{ awardId, count: 1 }] })
  const { tip } = await open(CHOICE)
  tip.onUseClick()
  expect([requests(), isOpen()]).toEqual([[choose(11)], false])
  const other = await open(CHOICE)
  const list = other.tip.component!.find('root/layer4/list')!
  const third = list.children[0].children[0].children[2]
  // The click handler gets a bare object with a stop method in place of a real event.
  third.emit('click', { stop() {} } as never)
  other.tip.onUseClick()
  expect(requests()).toEqual([choose(13)])
  // Swallows a single console error while the box with the missing award is opened.
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  const gapped = await open(GAPPED)
  gapped.tip.onUseClick()
  // Award 10 has no row, so the first one that can be marked is 12.
  expect(requests()).toEqual([choose(12)])
  const random = await open(RANDOM)
  random.tip.onUseClick()
  expect(requests()).toEqual([use(1)])
})

test('the description of a pill is 520 by 200 and ends above the amount chooser', async () => {
  managerHub.tipsManager.showItemTip(ItemInfo.of(PILL, 10), { isBag: true })
  await settle(screen, 12)
  const { ui } = managerHub.uiManager.getCurrentPanel() as ItemTip
  expect(ui['root/layer2/label2'].getSize()).toEqual({ x: 520, y: 200 })
  // The ground's place is relative to its layer, so the layer's y is added before comparing with
  // layer3 in the root.
  const ground = ui['root/layer2/img1'].component!
  expect(ground.parent!.y + ground.y + ground.height).toBeLessThan(ui['root/layer3'].component!.y)
})

test('pills stop at their limit', async () => {
  const wardrobe = dataHub.mountInfo.getItemInfo(5)
  wardrobe.useFixCount = 5
  const item = Object.assign(ItemInfo.of(PILL, 10), { id: 70 })
  managerHub.tipsManager.showItemTip(item, { isBag: true })
  await settle(screen, 12)
  const tip = managerHub.uiManager.getCurrentPanel() as ItemTip & { onUseClick(): void; bar: BaseCountBarUnit }
  // 5 of 8 uses are gone, so 3 remain although 10 are held.
  expect(tip.bar.getCurCount()).toBe(3)
  // Raised behind the open tip's back: the bar still says 3, and the refusal comes from the check
  // at the click.
  wardrobe.useFixCount = 8
  tip.onUseClick()
  expect([told, screen.sent.length, isOpen()]).toEqual([[`${PILL}已达使用上限`], 0, true])
})

test('a drug that heals too much is drunk only when the player says so', async () => {
  const drunk = vi.fn()
  managerHub.gameDispatcher.on(EventType.Leader_Copy_Use_Item, drunk, drunk)
  const ask = vi.fn()
  managerHub.tipsManager.showDialogTip = ask
  const drink = async (hPercent: number) => {
    dataHub.leaderCopyInfo.selectHeroInfoForDrug = { hPercent } as never
    const { tip } = await open(DRUG, { options: { isForUse: true } })
    tip.onUseClick()
    return [ask.mock.calls.length, drunk.mock.calls.length, isOpen()]
  }
  // One drug heals 20 here, and 80 + 20 just reaches 100, which needs no question.
  expect(await drink(80)).toEqual([0, 1, false])
  // The mock counts add up over both calls, so the 1 for drunk is still the first drug.
  expect(await drink(90)).toEqual([1, 1, true])
  const [, confirm, , target] = ask.mock.calls[0]
  // Confirming runs drink on the tip, which sends the event a second time and closes the panel.
  confirm.call(target)
  expect([drunk.mock.calls, isOpen()]).toEqual([[[DRUG], [DRUG]], false])
})

test('an item with a link follows the link when it is used; its tip stays open, and does not open again once it is closed', async () => {
  const follow = vi.spyOn(managerHub.triggerManager, 'doTriggerByStr').mockImplementation(() => {})
  const { tip } = await open(BLIND)
  const panelId = tip.getPanelId()
  const button = tip.getChildByName('root/layer5/btn2', 'Button') as TUIButton
  // Goes through the button itself, so its wiring to the use action is tested too.
  button.component!.emit('click', { stop() {} } as never)
  expect([follow.mock.calls.length, requests().length, isOpen()]).toEqual([1, 0, true])
  tip.closePanel()
  // Shown by its id alone, without an item, the panel has to stay closed.
  managerHub.uiManager.showPanel(panelId)
  await settle(screen)
  expect(isOpen()).toBe(false)
})
