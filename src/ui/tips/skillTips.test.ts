import { beforeEach, expect, test, vi } from 'vitest'
import { SkillTemplateInfo } from '#config/battle/skillTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import type { Label } from '#engine'
import { managerHub } from '#hubs'
import { rows } from '#testing/testHubs'
import { testScreen } from '#testing/testScreen'
import { loadViews, settle } from '#testing/testViews'
import { SkillTips } from './skillTips'
import tipView from './skillTips.view'
import { TipsManager } from './tipsManager'

const level = { level: 1, needStage: 0, needStar: 0 }
const [SWORD, SHIELD, WIND] = [7, 8, 9]

let screen: ReturnType<typeof testScreen>
const cell = { setSkillData: vi.fn(), setSkillIsAction: vi.fn(), setBgSkin: vi.fn(), setParentContent() {} }

beforeEach(() => {
  const skills = [
    { id: SWORD, skillList: [{ ...level, needStage: 3, needStar: 2 }] },
    { id: SHIELD, skillList: [level] },
    { id: WIND, skillList: [{ ...level, needStar: 5 }] },
  ]
  const tables = { skillTemplateList: rows(SkillTemplateInfo, ...(skills as object[])) }
  screen = testScreen({ tables, panels: { SkillTips: async () => ({ SkillTips }) } })
  loadViews(screen, tipView)
  screen.files.set('resources/ui/skillTips/skillTips.atlas', {})
  managerHub.tCreator.createSkillGrid = () => Object.assign(managerHub.tCreator.createNode(), cell) as never
})

const open = async (...params: Parameters<TipsManager['showSkillTips']>) => {
  new TipsManager().showSkillTips(...params)
  await settle(screen)
  return managerHub.uiManager.getPanel(PanelId.skillTips) as SkillTips
}
const textOf = (panel: SkillTips, name: string) => (panel.findChild(`infoLayer/${name}`)!.component as Label).text

test.each<[skill: number, actType: number, isAction: boolean, line: string]>([
  [SWORD, 1, true, '<font color=#8b6242>类型 </font>主动技能'],
  [SWORD, 2, true, '<font color=#8b6242>类型 </font>被动技能'],
  [SWORD, 1, false, '英雄3阶2星激活'],
  [WIND, 1, false, '英雄5星激活'],
  [SHIELD, 1, false, '未激活'],
])('skill %i of type %i, unlocked %s: %s', async (skill, actType, isAction, line) => {
  const panel = await open(skill, actType, isAction, 1)
  expect([textOf(panel, 'nameLabel'), textOf(panel, 'actDescLabel')]).toEqual([`${skill}9`, line])
  expect(cell.setSkillData).toHaveBeenLastCalledWith(skill, actType)
})

test('the tip grows with its description and stays in the middle; the next skill starts small again', async () => {
  const panel = await open(SWORD, 1, true, 1)
  const description = panel.findChild('infoLayer/descLabel')!.component as Label
  const height = vi.spyOn(description, 'textHeight', 'get')
  const look = async () => {
    await open(SHIELD, 1, true, 1)
    const [ground, layer] = ['infoLayer/panelBg', 'infoLayer'].map(path => panel.findChild(path)!.component!)
    const { height: screenHeight } = managerHub.uiManager.layer2
    const middle = layer.toStage(0, ground.height / 2).y
    return [ground.height, layer.y, middle - screenHeight / 2]
  }
  height.mockReturnValue(266)
  expect(await look()).toEqual([660, 423, 0])
  height.mockReturnValue(100)
  expect(await look()).toEqual([560, 373, 0])
})

test('a note stands below the description, however long that is', async () => {
  const panel = await open(SWORD, 1, true, 1)
  const [note, description] = ['label2', 'descLabel'].map(name => panel.findChild(`infoLayer/${name}`)!.component as Label)
  vi.spyOn(description, 'textHeight', 'get').mockReturnValue(266)
  panel.findChild('infoLayer/label2')!.setVisible(true)
  await open(SHIELD, 1, true, 1)
  expect(note.y).toBeGreaterThanOrEqual(description.y + 266)
})
