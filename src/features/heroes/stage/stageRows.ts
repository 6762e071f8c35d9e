/*
 * Draws the property rows and the unlocked skill of a hero's stage-up. Two row classes bind the
 * same kind of data to different views and share drawChange for the picture and the texts.
 * StageRows creates such rows in a layer and refills them on later calls; NewSkill does the same
 * with a single skill cell. Both keep the nodes they made, so one instance belongs to one layer.
 */
import { managerHub } from '#hubs'
import type { SkillGrid } from '#ui/cells/skillGrid'
import { rowsIn } from '#ui/kit/listRow'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'
import { addSkillCell, showSkill } from '../widgets/skillCell'
import type { StageChange } from './stageChange'

type PreviewView = typeof import('./upStagePreview.view').default
type ResultView = typeof import('./heroUpStagePanel.view').default

type ChangeTexts = TUINode<Layout<'nameLabel:label' | 'oldValueLabel:label' | 'newValueLabel:label'>>

/**
 * The picture is a parameter because the two views name its node differently: `icon` and
 * `shengming`.
 */
function drawChange({ ui }: ChangeTexts, image: TUIImage, { icon, name, oldText, newText }: StageChange): void {
  image.setSkin(managerHub.pathManager.getCommonPic(icon))
  ui.nameLabel.setString(name)
  ui.oldValueLabel.setString(oldText)
  ui.newValueLabel.setString(newText)
}

export class UpStagePreviewUpPropItem extends rowsIn<PreviewView>('upStagePreview').upPropItem<StageChange> {
  override resetView(): void {
    drawChange(this, this.ui.icon, this.data)
  }
}

export class HeroUpStageUpProItem extends rowsIn<ResultView>('heroUpStagePanel').upProItem<StageChange & { isLoss?: boolean }> {
  override resetView(): void {
    drawChange(this, this.ui.shengming, this.data)
    // A missing isLoss counts as a gain, so exactly one of the two arrows is visible.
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
        // The constructor already takes the change, so a new row needs no setData.
        this.rows[index] = new this.rowClass(change)
        layer.addNode(this.rows[index])
        // With a step of 50, the row at index 2 lies at y = 100.
        this.rows[index].setPosition(0, this.step * index)
      }
    }
  }
}

/** Shows the skill that a stage unlocks, or hides the layer. The layer may have a "nameLabel". */
export class NewSkill {
  private cell: SkillGrid | null = null

  show(layer: TUINode<Layout<'skillLayer:box'>>, skill: readonly number[] | undefined, isGold = false): void {
    layer.setVisible(skill !== undefined)
    if (!skill) return
    this.cell ??= addSkillCell(layer.ui.skillLayer)
    showSkill(this.cell, skill, true, isGold)
    // The lookup is optional because the layer's type promises only `skillLayer`. A skill without
    // data clears the label.
    layer.findChild('nameLabel', 'Label')?.setString(this.cell.getSkillData()?.name ?? '')
  }
}
