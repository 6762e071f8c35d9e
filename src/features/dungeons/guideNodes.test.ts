import { expect, test } from 'vitest'
import type { PanelName } from '#boot/dev/nodePaths'
import { GuideStep as G } from '#config/guide/guideStep.table'
import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import { enterMode } from '#testing/screen/modes'
import { screenClient } from '#testing/screenClient'

test.each([
  ['地下迷宫', 'advancePrisonMainPanel', G.DixiaMicheng_Btn, 'advancePrisonInfoPanel', G.DixiaMicheng_Gtn_Two],
  ['时空幻域', 'ShiKongMiJingPanel', G.ShikongHuanyu_Btn, 'shiKongMiJingInfoPanel', G.ShikongHuanyu_Btn_Two],
  ['失落秘境', 'materialCopyMainPanel', G.ShiluoMijing_Btn, 'materialCopyInfoPanel', G.ShiluoMijing_Btn_Two],
] as const)('taps where the guide points start the first fight of %s', async (title, main, first, detail, second) => {
  const client = await screenClient()
  await client.command('material', { passed: 0 })
  await enterMode(client, title, main)
  const follow = async (panel: PanelName, step: number) => {
    const target = () => managerHub.uiManager.getPanel(PanelId[panel])!.getGuideNode()
    expect(target()).toBeNull()
    Object.assign(managerHub.newlyGuideManager, { getGuideTemp: () => ({ id: step }) })
    const node = await client.until(target)
    Object.assign(managerHub.newlyGuideManager, { getGuideTemp: () => null })
    await client.tap(node.component!.toStage(node.getSize().x / 2, node.getSize().y / 2))
  }
  await follow(main, first)
  await client.shown(detail)
  await follow(detail, second)
  await client.shown('videoFightPanel')
})
