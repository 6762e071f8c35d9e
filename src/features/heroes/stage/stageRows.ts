import { managerHub } from '#hubs'
import type { SkillGrid } from '#ui/cells/skillGrid'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { addSkillCell, showSkill } from '../widgets/skillCell'
import type { StageChange } from './stageChange'

type PreviewView = typeof import('./upStagePreview.view').default
type ResultView = typeof import('./heroUpStagePanel.view').default

function drawChange(row: TUINode, iconName: string, { icon, name, oldText, newText }: StageChange): void {
  row.getChildByName(iconName, 'Image').setSkin(managerHub.pathManager.getCommonPic(icon))
  row.getChildByName('nameLabel', 'Label').setString(name)
  row.getChildByName('oldValueLabel', 'Label').setString(oldText)
  row.getChildByName('newValueLabel', 'Label').setString(newText)
}

export class UpStagePreviewUpPropItem extends rowsIn<PreviewView>('upStagePreview').upPropItem<StageChange> {
  override resetView(): void {
    drawChange(this, 'icon', this.data)
  }
}

export class HeroUpStageUpProItem extends rowsIn<ResultView>('heroUpStagePanel').upProItem<StageChange & { isLoss?: boolean }> {
  override resetView(): void {
    drawChange(this, 'shengming', this.data)
    this.ui.arrowIcon1.setVisible(!this.data.isLoss)
    this.ui.arrowIcon2.setVisible(!!this.data.isLoss)
  }
}

type ChangeRow = TUINode & { setData(change: StageChange): void }

/** The rows of a stage-up in a layer, from top to bottom. They are created when first shown. */
export class StageRows {
  readonly rows: ChangeRow[] = []

  constructor(
    private readonly rowClass: new (change: StageChange) => ChangeRow,
    private readonly step: number,
  ) {}

  show(layer: TUINode, changes: readonly StageChange[]): void {
    for (const [index, change] of changes.entries()) {
      if (this.rows[index]) this.rows[index].setData(change)
      else {
        this.rows[index] = new this.rowClass(change)
        layer.addNode(this.rows[index])
        this.rows[index].setPosition(0, this.step * index)
      }
    }
  }
}

/** Shows the skill that a stage unlocks, or hides the layer. The layer has a place "skillLayer" and optionally "nameLabel". */
export class NewSkill {
  private cell: SkillGrid | null = null

  show(layer: TUINode, skill: readonly number[] | undefined, isGold = false): void {
    layer.setVisible(skill !== undefined)
    if (!skill) return
    this.cell ??= addSkillCell(layer.getChildByName('skillLayer'))
    showSkill(this.cell, skill, true, isGold)
    layer.findChild('nameLabel', 'Label')?.setString(this.cell.getSkillData()?.name ?? '')
  }
}
