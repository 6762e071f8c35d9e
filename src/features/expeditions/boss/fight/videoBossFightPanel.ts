import { VideoConst } from '#battle/replay/videoConst.table'
import type { VideoInfo } from '#battle/replay/videoInfo'
import { ReplayElves } from '#features/home/replay/replayElves'
import { showSideHead } from '#features/home/replay/sideHead'
import { VideoFightPanel } from '#features/home/replay/videoFightPanel'
import { configHub } from '#hubs'
import { BarFormat } from '#ui/kit/tuiMaskBar'
import type { TUINode } from '#ui/kit/tuiNode'
import { HeadItem } from '#ui/widgets/headItem'
import { ExpeditionsText } from '../../expeditionsText.table'
import { tiersReached } from '../bossRules'
import type { DamageTier } from '../bossTemplateList'

type View = typeof import('./videoBossFightPanel.view').default

const ELF_STEP = 55

/** Shown over the replay of a day or week boss: the boss's HP bar and the number of damage tiers reached. */
export class VideoBossFightPanel extends VideoFightPanel {
  private head!: HeadItem
  private elves!: ReplayElves
  private bossObjIds: number[] = []
  private tiers: readonly DamageTier[] = []

  private get nodes() {
    return (this as TUINode as TUINode<View>).ui
  }

  protected override initSides(): void {
    const { nodes } = this
    this.head = new HeadItem(nodes.headPos)
    this.elves = new ReplayElves(false, nodes.zu1, nodes['zu1/skill'], i => i * ELF_STEP)
    nodes.hpBar.setBarLabel(nodes.hpLabel, BarFormat.value)
  }

  protected override updateView(record: VideoInfo): void {
    const sum = (key: 'currentHp' | 'totalHp') => record.fightList2.reduce((hp, member) => hp + member[key], 0)
    this.nodes.nickLabel.setString(record.playerNick2)
    this.nodes.titleLabel.setStringById(
      record.type === VideoConst.Video_Type5 ? ExpeditionsText.dayBoss : ExpeditionsText.weekBoss,
    )
    showSideHead(this.head, record, 2)
    this.bossObjIds = record.fightList2.map(member => member.objId)
    this.tiers = configHub.bossTemplateList.getItem(record.gateId)?.getAwards() ?? []
    this.drawHp(sum('currentHp'), sum('totalHp'))
    this.elves.show(record.elfIDList1)
  }

  protected override updateBloodView({ objId, value }: { objId: number; value: number }): void {
    const { hpBar } = this.nodes
    if (this.videoInfo && this.bossObjIds.includes(objId))
      this.drawHp(Math.max(hpBar.getCurNum() + value, 0), hpBar.getTotalNum())
  }

  private drawHp(current: number, total: number): void {
    this.nodes.hpBar.setPercentNum(current, total, true)
    this.nodes.countLabel.setString(tiersReached(this.tiers, total - current))
  }

  protected override setSkillView({ isEnemy, ids }: { isEnemy: boolean; ids?: readonly number[] }): void {
    if (!isEnemy && ids && this.videoInfo) this.elves.set(ids)
  }

  protected override updateSkillState({ isEnemy, skill }: { isEnemy: boolean; skill: { isElfIndex: number | null } }): void {
    if (!isEnemy && this.videoInfo) this.elves.use(skill)
  }

  override hide(): void {
    super.hide()
    this.elves.set([])
  }
}
