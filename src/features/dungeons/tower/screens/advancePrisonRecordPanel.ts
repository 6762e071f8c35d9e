/*
 * Shows the recommended team for the last floor of a base, five heroes at most, with the power it
 * needs. setParams works this out from the floor's row and power, and colours the figure red when
 * the player's own is lower. One button leads on to the panel for selecting battle heroes.
 */
import { WHOLE } from '#battle/shares'
import type { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { showLines } from '#ui/kit/showLines'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { centreRow } from '#ui/widgets/centreRow'
import { DungeonsText } from '../../dungeonsText.table'

type View = typeof import('./advancePrisonRecordPanel.view').default
type Params = PanelParams['advancePrisonRecordPanel']

const PLACES = [0, 1, 2, 3, 4] as const
const CELL_HEIGHT = 150
const MIDDLE = 360

/**
 * One hero in a place of the line-up. The cell hides level and stars, since the row names only a
 * role and a core flag; a touch opens the handbook panel for that role.
 */
class AdvancePrisonRecordGridItemView extends rowsIn<View>('advancePrisonRecordPanel').girdItemView<{
  role: RoleTemplateInfo
  isCore: boolean
}> {
  override initUI(): void {
    const { role, isCore } = this.data
    const cell = managerHub.tCreator.createHeroGrid()
    cell.setHeroTemplate(role)
    cell.setShowLv(false)
    cell.setStarVisible(false)
    cell.setParentContent(this.ui.cellPos)
    cell.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.handBookInfoPanel, [role.id]))
    this.ui.hexinwenzi.setVisible(isCore)
    this.ui.nameLabel.setString(role.name)
    this.ui.nameLabel.setQuaityColor(role.quality)
    this.ui.camp.setCommonSkin(UIConst.getHeroCareerIconByCareer(role.career))
  }
}

/** A line-up that passes the last floor of a base, and the power that it needs. */
export class AdvancePrisonRecordPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('panelBg', 'closeBtn')
    this.ui.label3.setStringById(DungeonsText.winningTeams)
    this.ui.goBtn.addTouchCallBack(() => this.showPanel(PanelId.heroBattleSelectPanel))
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    if (!params) return
    const [row, power] = params
    const { ui } = this
    // The percentage counts in ten-thousandths: a power of 1,000,000 and a value of 8000 give
    // 800,000.
    const suggested = Math.floor((power * row.recordFightPercent) / WHOLE)
    if (row.recordLangId) ui.desLabel.setStringById(row.recordLangId)
    ui.fightLabel.setStringById(SharedText.racePower, shortNumber(suggested))
    // Centred only after the text is set, as the width of the label depends on it.
    centreRow(MIDDLE, ui.fightHeading, ui.fightLabel)
    ui.fightLabel.setColor(dataHub.selfPlayerInfo.fight < suggested ? UIConst.color_red : OnPaper.text)
    for (const place of PLACES) {
      // A place missing from the record, or one with role 0, gives an empty list, so the cell
      // shows no hero.
      const [roleId = 0, core] = row.recordList[place] ?? []
      const role = roleId ? configHub.roleTemplateList.getInfo(roleId) : null
      showLines(ui[`cell${place}`], role ? [{ role, isCore: core === 1 }] : [], AdvancePrisonRecordGridItemView, CELL_HEIGHT)
    }
  }
}
