import type { Hand } from '#boot/dev/hand'
import { aimAt, findNode, middleOf, obstacleOf, shownNodes, shownPanels } from '#boot/dev/nodePaths'
import { PanelId } from '#config/panels/panelId.table'
import { platform } from '#core/platform'
import { MINUTE_MS } from '#core/time/durations'
import { type Node2D, type Point, stage } from '#engine'
import { hitTest } from '#engine/2d/hitTest'
import { heroOffer, type LevelOffer, leaderOffer } from '#features/heroes/growth/levelOffer'
import { shownMainTask } from '#features/home/fight/mainTaskBar'
import { TaskState } from '#features/profile/mission/missionInfoList'
import { dataHub, managerHub } from '#hubs'
import { UpgradeCode } from '#state/equipInfoList'

const CLOSERS = [/^(closeBtn|backBtn|close|DTSKDtips01dagban)$/, /^sureBtn$/]
const Tab = { fight: 'mainMenu:down/icon1', heroes: 'mainMenu:down/icon3', equipment: 'mainMenu:down/icon4' }
/** Milliseconds between two taps, to read a line, between two visits to the heroes, and between two idle rewards. */
const Pace = { tap: 400, read: 1500, grow: 45_000, idle: 5 * MINUTE_MS }

/** The node with this name on the guide's layer. */
export const guidePart = (name: string): Node2D | null => managerHub.uiManager.layer3.childByName(name)
export const fingertip = (): Point | undefined => guidePart('guideFinger')?.toStage(0, 0)

const canBuy = ({ kind, isAffordable }: LevelOffer) => isAffordable && (kind === 'level' || kind === 'stage')
const team = () => dataHub.heroInfoList.getBattleHeroIds().map(id => dataHub.heroInfoList.getHeroItemInfo(id)!)
function canEquip(heroId: number): boolean {
  const plan = dataHub.equipInfoList.getOneKeyUpgradeList(heroId)
  return !!plan?.arr.length && plan.code !== UpgradeCode.material
}

/**
 * A player who sees the game for the first time: reads the dialogs, taps where the finger points, closes popups, claims the
 * main task and the idle rewards, and sometimes buys upgrades. Each turn reacts only to the present screen.
 */
export class NewPlayer {
  private grownAt = 0
  private idleClaimAt = 0
  /** Number of turns since the equipment was opened. */
  private equipTurns = 0

  constructor(
    private readonly hand: Hand,
    /** Called after a step of the guide was read, before the tap. */
    private readonly onRead: () => void = () => {},
  ) {}

  private get now(): number {
    return platform.frame.realNow
  }

  async turn(): Promise<void> {
    if (managerHub.newlyGuideManager.getGuideTemp() || guidePart('newlyGuideView')) await this.followGuide()
    else if (dataHub.videoList.isPlayingVideo) await this.hand.run()
    else if (managerHub.uiManager.getCurrentPanel()) await this.leavePanel()
    else if (this.hand.isOpen('heroMainPanel')) await this.raiseLevels()
    else if (this.hand.isOpen('equipMainPanel')) await this.raiseEquipment()
    else if (this.hand.isOpen('fightPanel')) await this.watchFight()
    else await this.tap(Tab.fight)
    await this.hand.run(Pace.tap)
  }

  /** Makes the tap that the guide's step requires, if any. */
  async followGuide(): Promise<void> {
    const { newlyGuideManager } = managerHub
    const step = newlyGuideManager.getGuideTemp()
    if (step) await this.hand.run(Pace.read)
    if (step !== newlyGuideManager.getGuideTemp()) return
    this.onRead()
    const spot = fingertip() ?? (guidePart('newlyGuideView') && { x: stage.width / 2, y: stage.height / 2 })
    const lifted = guidePart('guideLifted')
    if (spot && lifted && !lifted.contains(hitTest(stage.root, spot.x, spot.y)))
      throw new Error(`the finger of step ${step?.id} misses`)
    if (spot) await this.hand.tap(spot)
  }

  private async tap(path: string): Promise<boolean> {
    const spot = aimAt(path)
    if (typeof spot !== 'string') await this.hand.tap(spot)
    return typeof spot !== 'string'
  }

  private async leavePanel(): Promise<void> {
    const [name] = this.hand.panels
    if (name === 'heroUpStagePreview' && !findNode('btnLayer/upBtn/#0')?.gray && (await this.tap('btnLayer/upBtn'))) return
    if (name === 'onHookPanel' && (await this.tap('btn2'))) return
    if (name === 'createRoleGift' && (await this.tap('=领取'))) return
    const nodes = shownNodes(stage.root)
    const [closer] = CLOSERS.flatMap(names => nodes.filter(node => names.test(node.name) && !obstacleOf(node)))
    if (closer) await this.hand.tap(middleOf(closer))
    else if (!shownPanels().some(panel => panel.getPanelId() === PanelId.leaderMainPanel) || !(await this.tap(Tab.fight)))
      await this.hand.tapOutside()
  }

  protected async watchFight(): Promise<void> {
    if (shownMainTask()?.getState() === TaskState.claimable) await this.tap('fightPanel:taskLayer/RWTSheidi')
    else if (this.now > this.idleClaimAt + Pace.idle) {
      this.idleClaimAt = this.now
      await this.tap('fightPanel:down/dialogBtn')
    } else if (this.now > this.grownAt + Pace.grow) {
      this.grownAt = this.now
      await this.tap(Tab.heroes)
    }
  }

  /** Upgrades the hero with the lowest level, or the leader if all heroes have reached his level. */
  private async raiseLevels(): Promise<void> {
    const heroes = team().sort((a, b) => a.getLevel() - b.getLevel())
    const hero = heroes.find(member => canBuy(heroOffer(member)))
    const haveCaughtUp = heroes.every(member => heroOffer(member).kind !== 'level')
    if (hero) {
      const isLate = team().indexOf(hero) > 1
      if (!(await this.tap(`heroList/~${hero.getName()}/infoLayer/upBtn`)))
        await this.hand.drag(stage.root.toStage(200, 800), { dy: isLate ? -300 : 300 })
    } else if (haveCaughtUp && canBuy(leaderOffer())) await this.tap('myInfoLayer/upBtn')
    else await this.tap(managerHub.systemOpenTester.isCanShow(PanelId.equipMainPanel) ? Tab.equipment : Tab.fight)
  }

  private async raiseEquipment(): Promise<void> {
    const heroes = team()
    const [weakest] = heroes.toSorted((a, b) => a.getEquipLevel(1) - b.getEquipLevel(1))
    this.grownAt = this.now
    if (++this.equipTurns > heroes.length || !canEquip(weakest.templateId)) {
      this.equipTurns = 0
      await this.tap(Tab.fight)
    } else if (await this.tap(`heroList/#${heroes.indexOf(weakest)}`)) await this.tap('upgradeBtn')
  }
}
