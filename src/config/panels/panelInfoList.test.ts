import { expect, test } from 'vitest'
import { PanelId as P } from './panelId.table'
import { PanelInfo } from './panelInfo'
import { PanelInfoList } from './panelInfoList'

const list = new PanelInfoList()
const WITHOUT_SCREEN = 'clubShopPanel pvpShopPanel wxFriendTabView valorAwardPanel leaderEquipOpenTabView wenJuanStar'.split(' ')

test('the table makes a record per screen, groups in the order of their tabs, and the lists to load ahead', () => {
  const unmade = Object.entries(P).filter(([, id]) => !list.getPanelInfo(id))
  expect(unmade.map(([name]) => name)).toEqual(WITHOUT_SCREEN)
  const ids = Object.values(P)
  expect(ids.filter((id, i) => ids.indexOf(id) < i)).toEqual([])
  expect(list.getPanelInfo(7)).toBeNull()
  expect(list.getGroupList(P.heroInfoBasePanel)).toEqual([345, 250, 31, 32, 33])
  expect(list.getGroupList(P.eggHouseGailvBasePanel)).toEqual([99, 98])
  expect(list.getGroupList(P.heroUpgradePanel)).toBeUndefined()
  const { preLoadList, preTabLoadList } = list
  const kept = new Set(preLoadList.map(info => info.panelId))
  expect(preTabLoadList.filter(tab => kept.has(tab.panelId) || !kept.has(tab.groupId!))).toEqual([])
  const ends = (infos: readonly PanelInfo[]) => [infos[0], infos.at(-1)].map(info => info!.panelId)
  expect([ends(preLoadList), ends(preTabLoadList)]).toEqual([
    [P.heroMainPanel, P.failStateReplayPanel],
    [P.starPatternEquipMainPanel, P.wingEquipTabView],
  ])
  // A tab that is kept itself counts as a panel of its own.
  expect(preTabLoadList.some(info => info.panelId === P.catHousePanel)).toBe(false)
})

test('records of some screens', () => {
  const look = (id: number) => {
    const { panelClass, panelPath, spriteSheetPath, parentType, adaptType, bgOpacity, needBg, clickBgClose } =
      list.getPanelInfo(id)!
    const folder = panelPath.slice('resources/ui/'.length, panelPath.lastIndexOf('/'))
    return [panelClass, folder, !!spriteSheetPath, parentType, adaptType, bgOpacity, needBg, clickBgClose]
  }
  expect(look(P.gateWinPanel)).toEqual(['GateWinPanel', 'winPanel', false, 1, 1, 0.9, true, true])
  expect(look(P.gateRankPanel)).toEqual(['RankTabView', 'rankTabView', true, 1, 2, -1, false, false])
  expect(look(P.chatWorldPanel)).toEqual(['ChatPanel', 'chatPanel', true, 1, 1, -1, false, true])
  expect(look(P.dialogTipPanel)).toEqual(['DialogTipPanel', 'dialogTipPanel', true, 3, 1, 0.9, true, true])
})

test('a copy under a new id keeps neither priority nor sleep', () => {
  const info = new PanelInfo(900, null, 'Tip', 'tip', false, 0, 0, undefined, true, false, undefined, 2000, true)
  const { parentType, adaptType, bgOpacity, needHideScene, spriteSheetPath } = info
  expect([parentType, adaptType, bgOpacity, needHideScene, spriteSheetPath]).toEqual([1, 1, -1, true, undefined])
  list.addPanelInfo(info)
  list.addTempPanelInfo(901, 'Tip')
  list.addTempPanelInfo(902, 'Nothing')
  const copy = list.getPanelInfo(901)!
  expect([copy.panelPath, copy.needBg, copy.priority, copy.donotDispose]).toEqual([info.panelPath, true, undefined, undefined])
  list.removePanelInfo(901)
  expect([list.getPanelInfo(901), list.getPanelInfo(902)]).toEqual([null, null])
})
