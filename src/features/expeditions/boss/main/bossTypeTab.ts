import { RedDot } from '#config/redDots/redDotId.table'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import type { PartOf } from '#view'
import { isBossOpen, weekSecondsLeft } from '../bossRules'
import { BossKind } from '../messages'

type View = typeof import('./bossMainPanel.view').default

/** By kind; the day boss is the first. */
export const BOSS_DOTS = [RedDot.dayBoss, RedDot.weekBoss, RedDot.clubBoss]
const NAME_Y = { aboveLine: 10, alone: 23 }
const SYSTEMS = ['Day_Boss_Id', 'Week_Boss_Id', 'Club_Boss_Id'] as const

/** The tab of one kind of boss, with the time that it has left or the reason why it is locked. */
export class BossTypeTab {
  isLocked = false
  private readonly clock: CountDownUtil

  constructor(
    private readonly node: TUINode<PartOf<View, 'tab0'>>,
    readonly kind: number,
    private readonly onWeekEnd: () => void,
  ) {
    this.clock = countDownOn(node.ui.timeLabel, TimeFormat.twoUnits)
    this.clock.hide()
    node.registerRedDotIds([BOSS_DOTS[kind - 1]], true)
  }

  checkLockState(): void {
    const { ui } = this.node
    const system = configHub.systemOpenTemplateList[SYSTEMS[this.kind - 1]]
    this.isLocked = !isBossOpen(this.kind)
    ui.btn.setColor(this.isLocked ? '#a0a0a0' : '#ffffff')
    ui.lock.setVisible(this.isLocked)
    // Shows only the condition of the gate, since the full text would be too small to read. The boss's name stands above, and the
    // club is named once the gate is passed.
    const reason = managerHub.systemOpenTester.getNoOpenDesc(null, system).replace(/(后开放).+$/, '$1')
    ui.lockLabel.setString(this.isLocked ? reason : '')
    // The club boss has no countdown, so its name is centred.
    if (this.kind === BossKind.club) ui.nameLabel.setPosition(null, this.isLocked ? NAME_Y.aboveLine : NAME_Y.alone)
    if (!this.isLocked) return
    ui.selected.hide()
    this.clock.hide()
  }

  setSelected(flag: boolean): void {
    if (!this.isLocked) this.node.ui.selected.setVisible(flag)
  }

  /** Starts the countdown from the kind's record. */
  setInfo(): void {
    if (this.isLocked || this.kind === BossKind.club) return
    if (this.kind === BossKind.day) this.clock.start(dataHub.bossInfo.dayBossInfoData.endTime - now())
    else if (weekSecondsLeft() > 0) this.clock.start(weekSecondsLeft(), null, this.endFunc, null, this)
    else this.clock.hide()
  }

  private endFunc(): void {
    this.clock.hide()
    this.onWeekEnd()
    managerHub.redDotManager.changePopCount(RedDot.weekBoss, 0)
  }
}
