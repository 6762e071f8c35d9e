import type { TeamHeroInfo } from '#battle/replay/teamHeroInfo'
import type { VideoInfo } from '#battle/replay/videoInfo'
import { managerHub } from '#hubs'
import type { HeroGrid } from '#ui/cells/heroGrid'
import { BarFormat } from '#ui/kit/tuiMaskBar'
import type { TUINode } from '#ui/kit/tuiNode'
import { HeadItem } from '#ui/widgets/headItem'
import { ReplayElves } from './replayElves'
import { showSideHead } from './sideHead'

type Nodes = TUINode<typeof import('./videoFightPanel.view').default>['ui']

const SLOTS = 5
const FIRST_RESERVE = 6
/** The reserves of side 2 are placed from `last` to the left. */
const RESERVE = { step: 47, last: 190, scale: 0.3 }
const ELF = { step: 55, last: 210 }

/** One side of the replay HUD. The panel's nodes own the widgets. */
export class ReplaySide {
  readonly elves: ReplayElves
  private readonly head: HeadItem
  /** Made for the first replay in which this side has reserves. */
  private reserves: readonly HeroGrid[] = []
  private members: readonly TeamHeroInfo[] = []

  constructor(
    private readonly ui: Nodes,
    private readonly side: 1 | 2,
  ) {
    this.head = new HeadItem(ui[`headLayer${side}/headPos`])
    const bar = ui[`hpLayer${side}/hpBar`]
    bar.setBarLabel(ui[`hpLayer${side}/hpLabel`], BarFormat.ofTotal)
    if (side === 2) bar.mirror()
    this.elves = new ReplayElves(side === 2, ui[`zu${side}`], ui[`zu${side}/skill`], i => this.xOf(i, ELF))
  }

  private xOf(i: number, { step, last }: typeof ELF): number {
    return this.side === 1 ? i * step : last - i * step
  }

  show(record: VideoInfo, withReserves: boolean): void {
    const { ui, side } = this
    ui[`headLayer${side}/nickLabel`].setClippedString(record[`playerNick${side}`])
    showSideHead(this.head, record, side)
    this.members = record[`fightList${side}`]
    const hasReserves = withReserves && this.members.some(member => member.place >= FIRST_RESERVE)
    ui[`touxiangkuang${side}`].setVisible(hasReserves)
    if (hasReserves) this.showReserves()
    const sum = (key: 'currentHp' | 'totalHp') => this.members.reduce((hp, member) => hp + member[key], 0)
    ui[`hpLayer${side}/hpBar`].setPercentNum(Math.min(sum('currentHp'), sum('totalHp')), sum('totalHp'), true)
    this.elves.show(record[`elfIDList${side}`])
  }

  private showReserves(): void {
    if (this.reserves.length === 0) this.reserves = Array.from({ length: SLOTS }, (_, i) => this.makeReserve(i))
    for (const [i, cell] of this.reserves.entries()) {
      const hero = this.members.find(member => member.place === FIRST_RESERVE + i)?.getHeroItemInfo() ?? null
      cell.setStarVisible(hero !== null)
      cell.setHeroInfo(hero)
      cell.setJiahao(hero === null)
    }
  }

  private makeReserve(i: number): HeroGrid {
    const cell = managerHub.tCreator.createHeroGrid()
    cell.setShowLv(false)
    cell.setScale(RESERVE.scale, RESERVE.scale)
    cell.setPosition(this.xOf(i, RESERVE), 0)
    this.ui[`touxiangkuang${this.side}/cellPos`].addNode(cell)
    return cell
  }

  /** Shows the total HP of fighters and reserves, and makes fallen reserves grey. */
  updateTeamBar(): void {
    const fighters = managerHub.moduleControllers.battleSceneController?.sceneInfo.sceneObjList
    let current = 0
    let total = 0
    for (const member of this.members) {
      const fighter = fighters?.getVideoObj(member.objId)
      current += fighter?.getCurrentHp() ?? 0
      total += fighter?.getTotalHp() ?? member.totalHp
      if (fighter && member.place >= FIRST_RESERVE) this.reserves[member.place - FIRST_RESERVE]?.setGray(fighter.getIsDead())
    }
    const bar = this.ui[`hpLayer${this.side}/hpBar`]
    if (current !== bar.getCurNum() || total !== bar.getTotalNum()) bar.setPercentNum(current, total, true)
  }

  clear(): void {
    for (const cell of this.reserves) {
      cell.setStarVisible(false)
      cell.setHeroInfo(null)
      cell.setGray(false)
    }
    this.elves.set([])
  }
}
