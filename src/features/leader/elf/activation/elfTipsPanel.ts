/*
 * Draws an elf's card from its template: name, skill, figure, quality picture and level 1
 * properties. initUI must run first, because it creates the skill cell that draw fills. After that
 * setParams hands the elf to draw, and onDormancy releases the figure. A subclass adapts the card
 * by overriding namePlace and draw.
 */
import { UIConst } from '#config/panels/uiConst'
import type { Point } from '#engine'
import { FigureSlot } from '#scene/models/figureSlot'
import type { SkillGrid } from '#ui/cells/skillGrid'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { addElfSkillCell, qualityPicture, showElfSkill, skillNameOf } from '../elfDrawing'
import { levelProperties } from '../elfRules'
import type { ElfTemplateInfo } from '../elfTemplateList'

/** This view has the same nodes as the tip's own view, and those for the activation. */
type View = typeof import('./elfActivePanel.view').default
type Params = PanelParams['elfTipsPanel']

const VALUE_COLOR = '#578e2f'
/** Angle of the name in degrees, which lies on a sash. */
const NAME_SLANT = 32

/** An elf's card with its skill and its properties at level 1. */
export class ElfTipsPanel extends BasePanel<View, Params> {
  /**
   * Read in initUI, so a subclass moves the name by overriding this field.
   */
  protected readonly namePlace: Point = { x: 170, y: 840 }
  private readonly figure = new FigureSlot({ rowScale: true, offset: [100, 100] })
  private skill!: SkillGrid

  override initUI(): void {
    const { ui } = this
    this.initFrame('content/bg', 'content/closeBtn')
    this.skill = addElfSkillCell(ui['content/info/skillPot'])
    ui['content/nickLabel'].setPosition(this.namePlace.x, this.namePlace.y)
    ui['content/nickLabel'].setRotation(NAME_SLANT)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    // The parameters are a list whose first entry is the elf. Without parameters nothing is drawn.
    if (params) this.draw(params[0])
  }

  protected draw(elf: ElfTemplateInfo): void {
    const { ui } = this
    // Level 1 is used even if the player's own elf is higher. Only the value is coloured, not the
    // property's name.
    const lines = levelProperties(1).map(
      property => `${property.getName()}：${UIConst.getColorString(String(property.getValue()), VALUE_COLOR)}`,
    )
    ui['content/info/propLabel'].setString(lines.join('\n'))
    ui['content/nickLabel'].setString(elf.name)
    showElfSkill(this.skill, elf)
    ui['content/info/skillddee'].setString(skillNameOf(elf))
    this.figure.show(ui['content/modelPos'], elf.figureId)
    ui['content/qualityImg'].setSkin(this.getUrlFromPanelAltas(qualityPicture(elf)))
  }

  override onDormancy(): void {
    this.figure.dispose()
    super.onDormancy()
  }
}
