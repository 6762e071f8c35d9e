import { expect, test } from 'vitest'
import { shownPanels } from '#boot/dev/nodePaths'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { iconPops, panelPops } from '#config/redDots/redDotPlaces.table'
import { configHub, managerHub } from '#hubs'
import { dotsIn, followDot } from '#testing/screen/dots'
import { screenClient } from '#testing/screenClient'
import { IconId as I } from '../icons/iconId.table'

const nameOf = (redDotId: number) => Object.entries(R).find(([, id]) => id === redDotId)![0]

/** Where the tabs of the main menu lead. */
const TABS: Readonly<Record<number, number>> = {
  [I.hero]: P.heroMainPanel,
  [I.copy]: P.copyMainPanel,
  [I.leader]: P.leaderMainPanel,
}
const screenOf = (icon: number) => TABS[icon] ?? Number(configHub.iconTemplateList.getInfo(icon)?.trigger.split('$')[1] ?? 0)
const open = (panelId: number) => managerHub.triggerManager.doTriggerByStr(`1$${panelId}$0$0$0$0$0$0`)

/** What no dot points at: something to choose, a question to answer, a fight, the awards of a score, likes, a page within a page. */
const UNMARKED: readonly number[] = [
  // The window that raises the leader's stage asks first.
  R.hero,
  ...[R.funcPreview, R.customTenDraw, R.madeGiftFree, R.robCatFood],
  ...[R.materialCopy, R.arenaFight, R.commonCopy],
  ...[R.dayWeekTask, R.achievementTask, R.adventureTripRed, R.gemRank],
  ...[R.gateRank, R.fightRank],
  ...[R.wishGift, R.blindBoxGift, R.specialShop],
]

test('who does what the dots of the main screen ask for puts them out', async () => {
  const client = await screenClient({ account: 'new' })
  await client.command('gate', { gate: 45 })
  await client.closeAll()
  const { redDotManager, uiManager } = managerHub
  const [followed, left]: string[][] = [[], []]
  for (const [icon, ids] of iconPops) {
    const screen = screenOf(icon)
    if (!screen || !isSystemOpen(screen)) continue
    for (const id of ids) {
      if (redDotManager.getPopCountById(id) === 0 || UNMARKED.includes(id)) continue
      const page = panelPops.find(([panelId, dots]) => dots.includes(id) && panelId !== P.heroMainPanel && isSystemOpen(panelId))
      uiManager.closeAllPanel()
      open(page?.[0] ?? screen)
      await client.run()
      followed.push(nameOf(id))
      if (!(await followDot(client, id))) left.push(nameOf(id))
    }
  }
  expect(followed.length).toBeGreaterThan(20)
  expect(left).toEqual([])
})

/** Screens that lead on to several others. */
const HOSTS: readonly number[] = [
  I.hero,
  I.copy,
  I.leader,
  I.woderActivity,
  I.LimitActivity,
  I.welfare,
  I.club,
  I.bag,
  I.friend,
  I.task,
  I.rank,
  I.gemRank,
  I.shop,
  I.starPattern,
  I.starPatternActivity,
  I.shenqiActivity,
  I.mountsActIcon,
  I.wingActIcon,
  I.elfActIcon,
]
/** Its rows or its first page show them by the player's state, or their page has gone with its activity. Some never light. */
const OWN_EYES: readonly number[] = [
  ...[R.hero, R.talent, R.heroStarPattern, R.awakening, R.starPatternActivity, R.starPatternActivityNewBagRed],
  ...[R.shenBingLiQiActivity, R.shenBingLiQiActivityNewBagRed, R.mountsActRed, R.wingActRed, R.elfActRed],
  ...[R.xinshoutehui, R.sevenLogin, R.sevenDayStandard, R.boxEasterEgg, R.wishEasterEgg],
  ...[R.equipHero, R.bagRedDot],
]

test('a dot on an icon is found again on the screen behind it', async () => {
  const client = await screenClient()
  const { redDotManager: dots, uiManager } = managerHub
  const inside = () =>
    dotsIn(
      ...shownPanels().flatMap(panel =>
        ([P.mainMenu, P.fightPanel] as number[]).includes(panel.getPanelId()) ? [] : panel.component!,
      ),
    ).length
  const lost: string[] = []
  for (const [icon, ids] of iconPops) {
    if (!HOSTS.includes(icon)) continue
    uiManager.closeAllPanel()
    open(screenOf(icon))
    await client.run(600)
    for (const id of dots.popCounts.keys()) dots.changePopCount(id, 0)
    const dark = inside()
    for (const id of ids) {
      dots.changePopCount(id, 1)
      if (inside() === dark && !OWN_EYES.includes(id)) lost.push(nameOf(id))
      dots.changePopCount(id, 0)
    }
  }
  expect(lost).toEqual([])
})
