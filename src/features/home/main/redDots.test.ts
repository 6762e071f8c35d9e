import { expect, test } from 'vitest'
import { shownPanels } from '#boot/dev/nodePaths'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { iconPops, panelPops } from '#config/redDots/redDotPlaces.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { tellLineUps } from '#server/features/heroes/places'
import { setAllLineUps } from '#server/features/heroes/roster'
import { ACCOUNTS } from '#testing/screen/accounts'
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
const isLit = (redDotId: number) => managerHub.redDotManager.getPopCountById(redDotId) > 0
const open = (panelId: number) => managerHub.triggerManager.doTriggerByStr(`1$${panelId}$0$0$0$0$0$0`)

/** The frames are longer than on a phone, which makes the test faster. */
const FRAME_MS = 1000 / 20
/** Number of fights that the player wins: enough for all awards that need one. */
const FIGHTS = 50
/** More heroes than the first line-up holds, so that there is one for its free place and others for the cat food. */
const HEROES = [131, 112, 113]
/** Together with the first hero, these are one more than can fight. */
const TEAM_AND_ONE = [131, 112, 113, 117, 120]
const TALENT_PAGE = 1211001
const TALENT_ROOT = 11
/** The modes without a dot on their own page. */
const MODES: Readonly<Record<number, number>> = {
  [R.arenaFight]: P.arenaMainPanel,
  [R.leaderCopyFight]: P.leaderCopyMainPanel,
  [R.mineCarTeamRed]: P.mineMainPanel,
}
/** Hosts whose pages can only be opened through them. */
const PAGE_HOSTS: readonly number[] = [P.weekBasePanel, P.monthBasePanel]

/**
 * Dots that are followed with a player who is far along. Most dots that ask for an upgrade are left out: he is rich, so they
 * would stay lit for hundreds of taps.
 */
const VETERAN: readonly number[] = [
  ...[R.titleUp, R.wingEquipWearRed, R.leaderEquipWearRed, R.jinglingLvDanRed],
  ...[R.heroHandBook, R.artifactHandBook, R.gourmetSupply, R.email, R.clubSign],
  ...[R.friendAward, R.friendRequest, R.limitDayStroe, R.accumulatedRechargeRed, R.kaifuRank, R.chaozhiGift],
  ...[R.shouLingBaoDian, R.zhengTuBaoDian, R.shiKongBaoDian, R.diChengBaoDian, R.awakeningBaoDian, R.zhengBaActivityBaodian],
  ...[R.wishTarget, R.eggTarget, R.duelTarget, R.starPatternTarget, R.starPatternLotteryTarget, R.shenBingStarTarget],
  ...[R.shenBingEggTarget, R.zhengBaActivityTarget, R.mountsActLotteryTarget, R.wingActLotteryTarget, R.elfActLotteryTarget],
  ...[R.shopAutoListVipFourRed, R.balanceShopDayRed, R.starPatternChouJiang10, R.starPatternActivityNewBagRed, R.mountRankRed],
  ...[R.dailysSaleHeroEquipRed, R.dailysSaleMountEquipRed, R.dailysSaleWingEquipRed],
]

/** The screen from which a dot is followed: the page that it marks, or else the one behind its icon. */
function startOf(redDotId: number): number | undefined {
  const pages = panelPops
    .filter(([panelId, ids]) => ids.includes(redDotId) && panelId !== P.heroMainPanel)
    .map(([panelId]) => panelId)
  const icons = iconPops.filter(([, ids]) => ids.includes(redDotId)).map(([icon]) => screenOf(icon))
  const hosts = pages.filter(panelId => PAGE_HOSTS.includes(panelId))
  return [MODES[redDotId] ?? 0, ...hosts, ...pages, ...icons].find(panelId => panelId > 0 && isSystemOpen(panelId))
}

// Where no control of a screen carries the dot, an entry in `testing/screen/dotDeeds.ts` says what to do there.
test('a dot goes out when the player has done what it asks for', async () => {
  const client = await screenClient({ account: 'new' })
  client.frameMs = FRAME_MS
  await client.command('gate', { gate: 300 })
  for (const id of HEROES) {
    await client.command('hero', { id })
    await client.closeAll()
  }
  const followed = new Set<number>()
  const stillLit = new Set<number>()
  async function followAll(ids: Iterable<number>): Promise<void> {
    await client.command('nextFight', { win: true, times: FIGHTS })
    // A page with tabs opens at the first tab with a dot. The other tabs have their turn in the second round.
    for (let round = 0; round < 2; round++)
      for (const id of ids) {
        const start = (round === 0 || stillLit.has(id)) && isLit(id) && startOf(id)
        if (!start) continue
        open(start)
        const { content: lacksRows } = managerHub.uiManager.lastFrame.awaitContent()
        await client.run()
        await client.until(() => !lacksRows!(), 'the rows')
        followed.add(id)
        await followDot(client, id)
        // Some dots go out when their screen is left.
        await client.closeAll()
        if (isLit(id)) stillLit.add(id)
        else stillLit.delete(id)
      }
  }
  // Heroes are followed early. Later, with the awards of all other dots, there would be dozens of levels to buy.
  const allDots = new Set([...iconPops.flatMap(([, dots]) => dots), ...Object.values(R)])
  await followAll(allDots)
  expect(followed.size).toBeGreaterThan(60)

  await client.switchAccount(ACCOUNTS.showcase)
  await client.closeAll()
  // The bag tests its dots one after the other.
  await client.run(5000)
  await followAll(VETERAN.filter(id => !followed.has(id)))
  expect(followed.size).toBeGreaterThan(100)
  expect([...stillLit].map(nameOf)).toEqual([])
})

test('the dot of talents leads to a hero who does not fight', async () => {
  const client = await screenClient({ account: 'new' })
  await client.command('gate', { gate: 300 })
  for (const id of TEAM_AND_ONE) {
    await client.command('hero', { id })
    await client.closeAll()
  }
  setAllLineUps(client.player, TEAM_AND_ONE.slice(0, 1))
  tellLineUps(client.player)
  open(P.heroMainPanel)
  await client.run()
  expect(isLit(R.heroUpBattle)).toBe(true)
  expect(await followDot(client, R.heroUpBattle)).toBe(true)
  await client.closeAll()

  const team = dataHub.heroInfoList.getBattleHeroIds()
  const [reserve, ...others] = [...dataHub.heroInfoList.heroList.keys()].filter(id => !team.includes(id))
  expect(others).toEqual([])
  for (const hero of team) await client.command('talents', { hero, level: 5 })
  await client.command('give', { item: TALENT_PAGE, count: 2 })
  expect(isLit(R.talent)).toBe(true)
  open(P.heroMainPanel)
  await client.run()
  expect(await followDot(client, R.talent)).toBe(true)
  expect(dataHub.talentInfo.getGroupIdLevel(reserve, TALENT_ROOT)).toBe(1)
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
/**
 * Dots that are not found again on the screen behind their icon: it shows them by the player's state, their page has gone with
 * its activity, or they are never lit.
 */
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
