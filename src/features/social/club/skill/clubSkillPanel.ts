/*
 * Shows the skills of one career as a ring of cells with a detail area for the selected one, and
 * sends upgrades and resets. Opening, tabs and arrows all lead to `showCareer`, which fills the
 * cells, remembers their levels and selects a group; `select` then updates the details. Requests
 * change nothing on screen by themselves: the events of `clubSkillInfo` and `moneyInfo` bring the
 * new state. `levels` holds what was last shown, so that a rise can be told from a mere update.
 */
import { EventType as E } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import type { PanelParams } from '#ui/panels/panelClasses'
import { goldPicture } from '#ui/widgets/textPictures'
import { SocialText } from '../../socialText.table'
import { MemberPanel } from '../memberPanel'
import { ClubSkillItem, type SkillView } from './clubSkillItem'
import { CAREERS, canRaiseCareer, clubCoin, currentRow, groupsOf, lockOf, nextRow, resetPrice } from './clubSkillRules'

type Params = PanelParams['clubSkillPanel']

/** Numbers of the career tabs and of the cells. */
const PLACES = [1, 2, 3, 4, 5, 6] as const
const FIRST_NAME = 310001
const [CELL_EFFECT, DETAIL_EFFECT] = [500021, 500022]
/** The y of a cell's icon and of the property line, for their effects. */
const EFFECT_Y = { cell: 58, detail: 28 }

/**
 * The names repeat after six groups: groups 1 and 7 both give 310001, and group 6 gives 310006.
 */
const nameOf = (groupId: number) => text(FIRST_NAME + ((groupId - 1) % PLACES.length))
const levelOf = (groupId: number) => dataHub.clubSkillInfo.getLv(groupId)

/**
 * Searches in the order of careers and then of their groups. The result is undefined once no group
 * has a next level.
 */
function firstUnfinished(): Params {
  for (const career of CAREERS) for (const groupId of groupsOf(career)) if (nextRow(groupId)) return [career, groupId]
  return undefined
}

function resetQuestion(): string {
  const { resetTimes } = dataHub.clubSkillInfo
  const price = resetPrice(resetTimes)
  const gold = goldPicture(32)
  return price === 'free'
    ? text(SocialText.resetSkillsQuestion, `${gold}0\n`) + text(SocialText.resetFree)
    : text(SocialText.resetSkillsQuestion, `${gold}${price ?? resetTimes}`)
}

/** Upgrades and resets the club skills of one career. */
export class ClubSkillPanel extends MemberPanel<SkillView, Params> {
  private career = CAREERS[0]
  private cells: ClubSkillItem[] = []
  private groupId = 0
  /** Levels last shown in the cells; effects play if a level has risen. */
  private levels: number[] = []

  override initUI(): void {
    const { ui } = this
    this.initFrame('dikuang', 'closeBtn')
    ui.titleLbl.setStringById(SocialText.clubSkills)
    this.cells = PLACES.map((place, i) => {
      ui[`career${place}/icon`].setCommonSkin(UIConst.getHeroCareerIconByCareer(CAREERS[i]))
      ui[`career${place}`].addTouchCallBack(() => this.showCareer(CAREERS[i]))
      // The 0 is replaced in `showCareer`. The index ties the cell to its place in `groups` and
      // `levels`.
      const cell = new ClubSkillItem(0, i)
      cell.addTouchCallBack(() => this.select(cell.data))
      ui[`itemPos${place}`].addNode(cell)
      return cell
    })
    ui.MHJMJTzuo.addTouchCallBack(() => this.turn(-1))
    ui.MHJMJTyou.addTouchCallBack(() => this.turn(1))
    ui['upLockLayer/btn'].addTouchCallBack(this.raise, this)
    ui.shuaxintubiaos.addTouchCallBack(this.reset, this)
  }

  override initEvent(): void {
    super.initEvent()
    this.listen(dataHub.clubSkillInfo, E.Club_Skill_List, this.showRises)
    this.listen(dataHub.clubSkillInfo, E.Club_Skill_Reset, this.showReset)
    this.listen(dataHub.selfPlayerInfo.moneyInfo, E.Player_Money_Update, this.updateDetail)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    const isChosen = params && CAREERS.includes(params[0]) && params[1] > 0
    // Parameters with an unknown career or no positive group fall back to the first unfinished
    // skill, and if there is none, to what the panel already holds.
    const [career, groupId] = (isChosen ? params : firstUnfinished()) ?? [this.career, this.groupId]
    this.showCareer(career, groupId)
  }

  private turn(step: number): void {
    // Wraps at both ends: before the first career the index is -1, which `at` reads as the last,
    // and after the last the remainder is 0.
    this.showCareer(CAREERS.at((CAREERS.indexOf(this.career) + step) % CAREERS.length)!)
  }

  private showCareer(career: number, groupId = 0): void {
    const { selectImg, careerIcon } = this.ui
    const groups = groupsOf(career)
    const tab = this.ui[`career${PLACES[CAREERS.indexOf(career)]}`]
    this.career = career
    // Centres the marker on the tab. A tab at 50 with width 80 and a marker of width 92 give 50 +
    // (80 - 92) / 2 = 44.
    selectImg.setPosition(tab.getPosition().x + (tab.getSize().x - selectImg.getSize().x) / 2)
    careerIcon.setSkin(this.getUrlFromPanelAltas(`careerIcon${career}`))
    for (const cell of this.cells) cell.setData(groups[cell.index] ?? 0)
    // Must follow the new cell data and precede the next skill event. Otherwise levels would be
    // compared with those of the former career, and effects would play without a rise.
    this.rememberLevels()
    // A group of another career, or the default 0, gives way to the first group of this one.
    this.select(groups.includes(groupId) ? groupId : (groups[0] ?? 0))
  }

  private rememberLevels(): void {
    this.levels = this.cells.map(cell => levelOf(cell.data))
  }

  private select(groupId: number): void {
    this.groupId = groupId
    for (const cell of this.cells) cell.setSelected(cell.data === groupId)
    this.updateDetail()
  }

  private updateDetail(): void {
    const { ui, groupId } = this
    const [row, lock] = [currentRow(groupId), lockOf(groupId)]
    PLACES.forEach((place, i) => {
      ui[`career${place}`].setReddot(canRaiseCareer(CAREERS[i]))
    })
    ui.shuaxintubiaos.setVisible(groupsOf(this.career).some(id => levelOf(id) > 0))
    for (const label of [ui.nameLbl, ui.lvLbl]) label.setVisible(row !== null)
    ui.lockLayer.setVisible(lock !== null)
    ui.upLockLayer.setVisible(row !== null && lock === null)
    // The visibility above is set first, so that a group without a row also hides its labels and
    // both layers.
    if (!row) return
    ui.nameLbl.setString(nameOf(groupId))
    ui.lvLbl.setString(
      lock ? text(SocialText.skillLocked) : `${row.level}/${configHub.guildSkillTemplateList.getGroupIdMaxLv(groupId)}`,
    )
    if (lock) {
      ui['lockLayer/lockDescLbl'].setStringById(SocialText.skillNeeds, nameOf(lock.groupId), lock.level)
      return
    }
    const [property] = row.propList
    ui['upLockLayer/proIcon'].setCommonSkin(UIConst.getProIcon(property.id) ?? 'xingshu')
    ui['upLockLayer/proNameLbl'].setString(property.getName())
    ui['upLockLayer/curLbl'].setString(property.getValueStr())
    this.updateNextLevel()
  }

  private updateNextLevel(): void {
    const { ui } = this
    const [next, coin] = [nextRow(this.groupId), clubCoin()]
    const isAffordable = next !== null && coin >= next.count
    for (const name of ['spendLayer', 'nextLbl', 'nextArrow'] as const) ui[`upLockLayer/${name}`].setVisible(next !== null)
    ui['upLockLayer/limitText'].setVisible(next === null)
    ui['upLockLayer/btn'].setString(text(next ? SharedText.upgrade : SharedText.atTop))
    // The button only looks disabled at the top level; a tap still reaches `raise`, which answers
    // with a tip.
    ui['upLockLayer/btn'].setCommonSkin(next ? 'btn_green_l' : 'btn_grey_l')
    ui['upLockLayer/btn'].setReddot(isAffordable)
    if (!next) return
    const cost = isAffordable ? next.count : UIConst.getColorString(next.count, OnPaper.short)
    ui['upLockLayer/nextLbl'].setString(next.propList[0].getValueStr())
    ui['upLockLayer/spendLayer/numLbl'].setString(`${coin}/${cost}`)
  }

  private showReset(): void {
    this.levels.fill(0)
    this.showRises()
  }

  /**
   * Plays effects where the level is above the remembered one: 2 to 3 flashes, while an equal or
   * lower level does not.
   */
  private showRises(): void {
    const flash = (node: TUINode, effect: number, y: number) => node.spawnEffect(effect, node.getSize().x / 2, y)
    for (const cell of this.cells) {
      if (levelOf(cell.data) <= this.levels[cell.index]) continue
      flash(cell, CELL_EFFECT, EFFECT_Y.cell)
      flash(this.ui.upLockLayer, DETAIL_EFFECT, EFFECT_Y.detail)
    }
    // Stored after the comparison, so that the next event does not replay the same rise.
    this.rememberLevels()
    this.updateDetail()
  }

  /**
   * Checks level and coins again at the tap, since the button can be pressed in either case. The
   * new level shows when the skill list arrives.
   */
  private raise(): void {
    const next = nextRow(this.groupId)
    if (!next) managerHub.tipsManager.showFloatDesc(SocialText.skillAtTop)
    else if (clubCoin() >= next.count) managerHub.clubSkillMessageSender.sendLvUp(this.groupId)
    else managerHub.tipsManager.showItemNotEnoughTip(ItemId.MONEY_ITEMID_CLUB_Coin)
  }

  private reset(): void {
    // Taken before the question is asked, so that the reset concerns this career even if another
    // is shown by the time of the answer.
    const { career } = this
    managerHub.tipsManager.askPrice(resetQuestion, () => managerHub.clubSkillMessageSender.sendReset(career))
  }
}
