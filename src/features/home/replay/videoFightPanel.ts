import { VideoConst } from '#battle/replay/videoConst.table'
import type { VideoInfo } from '#battle/replay/videoInfo'
import { ReplayHud } from './replayHud'
import { ReplaySide } from './replaySide'
import { replayTitles } from './replayTitles'

type View = typeof import('./videoFightPanel.view').default

/** The HUD above a replay with both teams. */
export class VideoFightPanel extends ReplayHud<View> {
  private sides: ReplaySide[] = []

  override initUI(): void {
    super.initUI()
    this.sides = [new ReplaySide(this.ui, 1), new ReplaySide(this.ui, 2)]
  }

  protected override updateView(record: VideoInfo): void {
    const { ui } = this
    const isClubBoss = record.type === VideoConst.Video_Type7
    for (const node of [ui['hpLayer1/hpIcon'], ui['hpLayer2/hpIcon'], ui.titleLbael2]) node.setVisible(!isClubBoss)
    const [title = '', second = ''] = replayTitles(record.type, record.gateId)
    ui.titleLabel.setString(title)
    ui.titleLbael2.setString(second)
    this.sides[0].show(record, true)
    this.sides[1].show(record, !isClubBoss)
  }

  protected override updateBloodView(): void {
    if (!this.videoInfo || VideoConst.showVideoBoss(this.videoInfo.type)) return
    for (const side of this.sides) side.updateTeamBar()
  }

  protected override setSkillView({ isEnemy, ids }: { isEnemy: boolean; ids?: readonly number[] }): void {
    if (ids && this.videoInfo) this.sides[Number(isEnemy)].elves.set(ids)
  }

  protected override updateSkillState({ isEnemy, skill }: { isEnemy: boolean; skill: { isElfIndex: number | null } }): void {
    if (this.videoInfo) this.sides[Number(isEnemy)].elves.use(skill)
  }

  override hide(): void {
    super.hide()
    for (const side of this.sides) side.clear()
  }
}
