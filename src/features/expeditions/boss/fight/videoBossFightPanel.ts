import { VideoConst } from '#battle/replay/videoConst.table'
import type { VideoInfo } from '#battle/replay/videoInfo'
import { ReplayElves } from '#features/home/replay/replayElves'
import { ReplayHud } from '#features/home/replay/replayHud'
import { showSideHead } from '#features/home/replay/sideHead'
import { configHub } from '#hubs'
import { BarFormat } from '#ui/kit/tuiMaskBar'
import { HeadItem } from '#ui/widgets/headItem'
import { ExpeditionsText } from '../../expeditionsText.table'
import { tiersReached } from '../bossRules'
import type { DamageTier } from '../bossTemplateList'

type View = typeof import('./videoBossFightPanel.view').default

const ELF_STEP = 55

/** Shown over the replay of a day or week boss: the boss's HP bar and the number of damage tiers reached. */
export class VideoBossFightPanel extends ReplayHud<View> {
  private head!: HeadItem
  private elves!: ReplayElves
  private bossObjIds: number[] = []
  private tiers: readonly DamageTier[] = []

  override initUI(): void {
    super.initUI()
    const { ui } = this
    this.head = new HeadItem(ui.headPos)
    this.elves = new ReplayElves(false, ui.zu1, ui['zu1/skill'], i => i * ELF_STEP)
    ui.hpBar.setBarLabel(ui.hpLabel, BarFormat.value)
  }

  protected override updateView(record: VideoInfo): void {
    const sum = (key: 'currentHp' | 'totalHp') => record.fightList2.reduce((hp, member) => hp + member[key], 0)
    this.ui.nickLabel.setString(record.playerNick2)
    this.ui.titleLabel.setStringById(record.type === VideoConst.Video_Type5 ? ExpeditionsText.dayBoss : ExpeditionsText.weekBoss)
    showSideHead(this.head, record, 2)
    this.bossObjIds = record.fightList2.map(member => member.objId)
    this.tiers = configHub.bossTemplateList.getItem(record.gateId)?.getAwards() ?? []
    this.drawHp(sum('currentHp'), sum('totalHp'))
    this.elves.show(record.elfIDList1)
  }

  protected override updateBloodView({ objId, value }: { objId: number; value: number }): void {
    const { hpBar } = this.ui
    if (this.videoInfo && this.bossObjIds.includes(objId))
      this.drawHp(Math.max(hpBar.getCurNum() + value, 0), hpBar.getTotalNum())
  }

  private drawHp(current: number, total: number): void {
    this.ui.hpBar.setPercentNum(current, total, true)
    this.ui.countLabel.setString(tiersReached(this.tiers, total - current))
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
