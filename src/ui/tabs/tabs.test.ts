/*
 * Drives tab bars on a simulated screen and reads back their nodes. Prefabs come either from
 * `screen.files` or by an explicit `arrive`, so a test can look at a button before and after its
 * nodes exist. Stepping or settling has to come before the expectations, since lists and panels do
 * their work in later frames. The first test covers a bare list, the second a complete host with
 * its panels, the third the page-turn effect.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { EventType } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { panelRecords } from '#config/panels/panelRecords'
import { RedDot } from '#config/redDots/redDotId.table'
import { type Label, Node2D, type ScrollPanel, stage } from '#engine'
import { configHub, dataHub, managerHub } from '#hubs'
import { prefabNode, testScreen } from '#testing/testScreen'
import { settle } from '#testing/testViews'
import type { TUIList } from '../kit/tuiList'
import { BasePanel } from '../panels/basePanel'
import { BaseTabPanel } from './baseTabPanel'
import { TabBtn } from './tabBtn'
import { TabBtnList } from './tabBtnList'

const BUTTON = 'resources/ui/item/item_commonBtn1.lh'
const HOST = 'resources/ui/baseTabPanel/baseTabPanel'

const image = (name: string, rest = {}) => prefabNode(name, { k: 'img', ...rest })
/**
 * The order of the children matters: `looks` takes them apart by position.
 */
const textTab = prefabNode('', { c: [image('bg1'), image('bg2'), prefabNode('label', { k: 'label', t: '' })] })
const pictureTab = prefabNode('', { c: [image('selectedPic'), image('pic')] })
/**
 * The list is 300 wide, less than three tabs of 147 (441), so that selecting the last one has to
 * scroll.
 */
const host = prefabNode('', {
  w: 720,
  h: 1280,
  c: [
    prefabNode('tabBar', {
      c: [image('xialan'), prefabNode('closeBtn'), prefabNode('tabBtn', { k: 'list', w: 300, h: 116 })],
    }),
  ],
})

class Child extends BasePanel {}
/**
 * Every panel name leads to the same empty class, so opening a tab needs no real content.
 */
const children = Object.fromEntries(panelRecords.map(({ panelClass: name }) => [name, async () => ({ [name]: Child })]))

let screen: ReturnType<typeof testScreen>

beforeEach(() => {
  screen = testScreen({ panels: { ...children, BaseTabPanel: async () => ({ BaseTabPanel }) } })
  configHub.init()
})

test('of a bar one tab is in front, also one that was chosen before its button was there', async () => {
  const list = managerHub.tCreator.createList() as TUIList<TabBtn, number>
  list.setSize(700, 74)
  const bar = new TabBtnList(list, BUTTON)
  const changed: number[] = []
  const made: number[] = []
  const label = (button: TabBtn, id: number) => {
    made.push(id)
    button.setString(`${id}`)
  }
  bar.setCallBacks(label, id => changed.push(id), changed)
  bar.setColorArray(['#111111', '#222222'])
  bar.setFormat(160, 74, 'horizontal', 3)
  bar.setDatas([P.talentMainPanel, P.bagPanel, P.emailPanel])
  // No button exists yet, so the index is only remembered and no change is reported; the current
  // index falls back to 0.
  bar.selectByIndex(2)
  expect([changed, bar.getCurSelectedIndex()]).toEqual([[], 0])
  // The list makes its buttons in these frames, and the third is selected while it is being made.
  // Its data is known already, so the change is reported before the prefab arrives, whereas
  // `label` waits for the nodes.
  screen.services.step(2)
  expect([changed, bar.getCurSelectedIndex(), made]).toEqual([[P.emailPanel], 2, []])
  screen.arrive(BUTTON, textTab)
  expect(made).toEqual([P.talentMainPanel, P.bagPanel, P.emailPanel])
  const looks = () =>
    bar.getItems().map(button => {
      const [behind, front, text] = button.component!.children
      return [behind.visible, front.visible, (text as Label).text, (text as Label).color]
    })
  expect(looks()).toEqual([
    [true, false, '100', 0x222222],
    [true, false, '20', 0x222222],
    [false, true, `${P.emailPanel}`, 0x111111],
  ])
  // Selecting the current tab again returns early, so only the move to index 0 adds to `changed`.
  bar.selectByIndex(2)
  bar.selectByIndex(0)
  expect([changed, bar.getItems().map(button => button.isShowRed())]).toEqual([
    [P.emailPanel, P.talentMainPanel],
    [false, false, false],
  ])
  // The dots follow the panel ids given as data, so only the talent tab lights up.
  managerHub.redDotManager.changePopCount(RedDot.talent, 1)
  expect(bar.getItems().map(button => button.isShowRed())).toEqual([true, false, false])
})

test('a host has a tab for each panel whose system and offer are open, and follows what is paid', async () => {
  // Gives each panel a prefab and an atlas, so whichever one the host opens can finish loading.
  for (const { view } of panelRecords) {
    screen.files.set(`resources/ui/${view}/${view}.lh`, prefabNode(view))
    screen.files.set(`resources/ui/${view}/${view}.atlas`, {})
  }
  screen.files.set(`${HOST}.lh`, host)
  screen.files.set(`${HOST}_tabBtn.lh`, pictureTab)
  const { uiManager } = managerHub
  uiManager.showPanel(P.goldShopPanel)
  await settle(screen, 12)
  const panel = uiManager.getBasePanel(P.goldShopBasePanel)!
  const list = panel.findChild('tabBar/tabBtn', 'List')!
  // Child 0 is `selectedPic`, which is visible only on the tab in front.
  const tabs = () => (list.getItems() as TabBtn[]).map(button => [button.getData(), button.component!.children[0].visible])
  expect(tabs()).toEqual([
    [P.vipPrivilegePanel, false],
    [P.goldShopPanel, true],
  ])
  expect(panel.component!.children.at(-1)!.name).toBe('tabBar')

  // The field alone changes nothing on screen; the event below makes the host filter its group
  // again. The rebuilt buttons start unselected, and the host then selects the current panel anew.
  dataHub.selfPlayerInfo.realRecharge = 6
  dataHub.selfPlayerInfo.event(EventType.selfPlayerInfo_AllRecharge_Info)
  await settle(screen, 12)
  expect(tabs()).toEqual([
    [P.vipPrivilegePanel, false],
    [P.goldShopPanel, true],
    [P.daiBiPanel, false],
  ])
  const scroll = list.component as ScrollPanel
  uiManager.showPanel(P.daiBiPanel)
  await settle(screen, 12)
  // The host jumps to 2 * 147 = 294, but the content is 441 wide and the window 300, so scrolling
  // ends at 141.
  expect(scroll.scrollX).toBe(3 * 147 - 300)
  uiManager.showPanel(P.vipPrivilegePanel)
  await settle(screen, 12)
  expect(scroll.scrollX).toBe(0)

  // Asleep it forgets its tabs; the next opening looks at all offers again.
  uiManager.closePanel(P.goldShopPanel)
  // No event follows, so the tab has to disappear through the reopening itself.
  dataHub.selfPlayerInfo.realRecharge = 0
  uiManager.showPanel(P.goldShopPanel)
  await settle(screen, 12)
  expect(tabs().map(([id]) => id)).toEqual([P.vipPrivilegePanel, P.goldShopPanel])
})

test('only a tab that comes to the front before the eyes of the player turns the page', () => {
  const turnPage = vi.spyOn(managerHub.uiManager.lastFrame, 'turnPage')
  const root = new Node2D()
  const tabs = [0, 1].map(index => {
    const tab = new TabBtn()
    tab.setHierarchy(BUTTON)
    tab.setParent(root)
    // The first call finds the selection still undefined, so it sets the starting state without
    // turning a page.
    tab.setSelected(index === 0)
    return tab
  })
  screen.services.step(2)
  screen.arrive(BUTTON, textTab)
  const choose = (chosen: number) => {
    for (const [index, tab] of tabs.entries()) tab.setSelected(index === chosen)
    return turnPage.mock.calls.length
  }
  // The nodes are loaded but not below the stage root, so this change is silent.
  expect(choose(1)).toBe(0)
  stage.root.addChild(root)
  onTestFinished(() => root.detach())
  // The counts are cumulative: the first choice turns one page, the repeated one is ignored
  // because no flag changes.
  expect([choose(0), choose(0)]).toEqual([1, 1])
})
