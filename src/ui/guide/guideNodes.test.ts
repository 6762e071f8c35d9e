import { expect, test, vi } from 'vitest'
import type { PanelName } from '#boot/dev/nodePaths'
import { GuideLink } from '#config/guide/guideLink.table'
import { GuideStep as S } from '#config/guide/guideStep.table'
import type { GuideTemplateInfo as Step } from '#config/guide/guideTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { configHub, managerHub } from '#hubs'
import { common, exceeds, rectOf } from '#testing/panels/boxes'
import { stepId, winGate } from '#testing/screen/lessons'
import { guidePart, NewPlayer } from '#testing/screen/newPlayer'
import { screenClient } from '#testing/screenClient'
import { SpineEffect } from '../effects/spineEffect'

const pointAt = (id: number, panel: PanelName) =>
  ({
    id,
    type: 1,
    panel_id: PanelId[panel],
    content: '',
    merge_type: 0,
    finger: true,
    link_iconid: 0,
    offset: [],
    skip: 1,
  }) as unknown as Step

function startRun(steps: Step[]): void {
  vi.spyOn(configHub.guideTemplateList, 'getCurrentGuideList').mockReturnValueOnce(steps)
  managerHub.newlyGuideManager.doCheckGateSuccess()
}

/** Steps that the screens know and the sample lessons don't use, with their panels. */
const LESSONS: Record<string, [number, PanelName][]> = {
  elves: [
    [S.Elf_Up_Star, 'elfMainPanel'],
    [S.Elf_Upgrade_Tab, 'elfBasePanel'],
    [S.Elf_Upgrade_Btn, 'elfLevelTabView'],
    [S.Elf_Up_Battle_One, 'elfLevelTabView'],
    [S.Elf_Up_Battle_Two, 'elfBattlePanel'],
  ],
  mount: [
    [S.Mount_Tab_Huan, 'mountEquipTabView'],
    [S.Mount_Tab_Dan, 'mountEquipTabView'],
    [S.Mount_Tab_Equip, 'mountEquipTabView'],
  ],
  preview: [[S.Dian_Go, 'functionPreviewPanel']],
  box: [[S.Bind_One_Btn2, 'blindBoxPanel']],
}

test.each(Object.keys(LESSONS))('the guide lifts each node of a lesson about the %s, and its tap leads on', async name => {
  const client = await screenClient()
  const guide = managerHub.newlyGuideManager
  const steps = LESSONS[name].map(([id, panel]) => pointAt(id, panel))
  startRun(steps)
  for (const { id } of steps) {
    expect(guide.getGuideTemp()?.id).toBe(id)
    const node = await client.until(() => guidePart('guideLifted')?.childAt(0), `the node of step ${id}`)
    await client.run(300)
    await client.tap(node.toStage(node.width / 2, node.height / 2))
  }
  expect([guide.getGuideTemp(), guidePart('guideLifted'), guidePart('guideBlackBg')]).toEqual([null, null, null])
})

test.each([1280, 1600])('the icon of each announcement lands on its node, at height %i', async height => {
  const client = await screenClient({ height })
  const announcements = configHub.guideTemplateList.getAll().filter(step => step.type === 0)
  for (const link_iconid of new Set([...announcements.map(step => step.link_iconid), GuideLink.copper])) {
    startRun([{ ...announcements[0], merge_type: 0, link_iconid } as Step])
    await client.run(400)
    await client.tap('layer3/newlyOpenView/sureBtn')
    const icon = guidePart('guideIcon')!
    const node = managerHub.uiManager.getCurMainView()!.getMoveNode()!.component!
    await client.until(() => icon.destroyed)
    const middle = node.toStage(node.width / 2, node.height / 2)
    await client.until(() => !managerHub.newlyGuideManager.getGuideTemp())
    expect(Math.abs(icon.x - middle.x), `link ${link_iconid}`).toBeLessThan(node.width / 2)
    expect(Math.abs(icon.y - middle.y), `link ${link_iconid}`).toBeLessThan(node.height / 2)
  }
})

test.each([1280, 1600])(
  'no node covers the words that are said about it, at height %i',
  async height => {
    const client = await screenClient({ account: 'new', height })
    client.frameMs = 50
    const pointing = configHub.guideTemplateList.getAll().filter(step => step.finger && step.gate_id > 0)
    const unread = new Set(pointing.map(step => step.id))
    const covering: number[] = []
    const player = new NewPlayer(client, () => {
      const node = guidePart('guideLifted')?.childAt(0)
      const speech = guidePart('newlyGuideView')?.find('npcduihua')?.find('NPCdikuang')
      if (node) unread.delete(stepId()!)
      if (node && speech && exceeds(common(rectOf(node), rectOf(speech)), 4)) covering.push(stepId()!)
    })
    for (const gate of new Set(pointing.map(step => step.gate_id))) {
      await winGate(client, gate)
      await client.until(stepId)
      while (stepId()) await player.followGuide()
      // Some lessons end in a fight.
      managerHub.moduleControllers.battleSceneController?.videoController.exitBattle()
      await client.run(500)
      await client.closeAll()
    }
    expect([covering, [...unread]]).toEqual([[], []])
  },
  300_000,
)

test('an opening whose animation does not load gives way to the first step', async () => {
  const load = vi.spyOn(SpineEffect.prototype, 'setResId').mockImplementation(() => {})
  const client = await screenClient({ account: 'new', guide: true })
  load.mockRestore()
  const { tipLayer } = managerHub.uiManager
  await client.run(5000)
  expect([guidePart('guideBlackBg')?.alpha, tipLayer.touchThrough]).toEqual([1, false])
  await client.run(6000)
  expect([guidePart('newlyGuideView') !== null, tipLayer.touchThrough]).toEqual([true, true])
})
