import { expect, test } from 'vitest'
import { GuideStep as Step } from '#config/guide/guideStep.table'
import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import { screenClient } from '#testing/screenClient'

type Name = keyof typeof PanelId

/** The step, the panel to open, the panel that is asked, and the node that it must name. */
const STEPS: [number, Name, Name, string][] = [
  [Step.Mount_Tab, 'leaderEquipTabView', 'leaderMainPanel', 'ding/tab1/#0'],
  [Step.Win_Tab, 'leaderEquipTabView', 'leaderMainPanel', 'ding/tab2/#0'],
  [Step.Mount_Tab_Btn, 'mountEquipTabView', 'mountEquipTabView', 'stateLayer/bottomLayer/btn'],
  [Step.Mount_Tab_Huan, 'mountEquipTabView', 'mountEquipTabView', 'upLayer/huanhuaBtn'],
  [Step.Mount_Tab_Equip, 'mountEquipTabView', 'mountEquipTabView', 'upLayer/ZJJMSJan01'],
  [Step.Mount_Tab_Dan, 'mountEquipTabView', 'mountEquipTabView', 'stateLayer/shuxingDanLayer'],
  [Step.Win_Tab_Btn, 'wingEquipTabView', 'wingEquipTabView', 'stateLayer/bottomLayer/btn'],
  [Step.Elf_Up_Star, 'elfMainPanel', 'elfMainPanel', 'bottomLayer/listView/#0/btn'],
  [Step.Elf_Upgrade_Tab, 'elfUpdateStarTabView', 'elfBasePanel', 'bottomLayer/btnList/#0'],
  [Step.Elf_Upgrade_Btn, 'elfLevelTabView', 'elfLevelTabView', 'levelLayer/leveBtn'],
  [Step.Elf_Up_Battle_One, 'elfLevelTabView', 'elfLevelTabView', 'levelLayer/shangzhenbianji'],
  [Step.Elf_Up_Battle_Two, 'elfBattlePanel', 'elfBattlePanel', 'listView/#0/btn'],
]

test('each guide step of the mount, the wing and the elves finds its visible node', async () => {
  const client = await screenClient()
  for (const [id, opened, asked, path] of STEPS) {
    await client.open(opened)
    await client.run(1000)
    const { uiManager, newlyGuideManager } = managerHub
    const panel = uiManager.getPanel(PanelId[asked]) ?? uiManager.getBasePanel(PanelId[asked])!
    expect(panel.getGuideNode(), `${asked} without a step`).toBeNull()
    const { getGuideTemp } = newlyGuideManager
    Object.assign(newlyGuideManager, { getGuideTemp: () => ({ id }) })
    const isFound = panel.getGuideNode()?.component === client.node(`${asked}:${path}`)
    Object.assign(newlyGuideManager, { getGuideTemp })
    expect([isFound, client.isShown(`${asked}:${path}`)], `step ${id}`).toEqual([true, true])
  }
})
