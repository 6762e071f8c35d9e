/*
 * Draws the rows of a talent tree, the nodes in them and the lines between them. A layer item
 * places its groups in slots and makes a node item for each, handing on the tree, which supplies
 * the levels. A node redraws itself on talent updates, and only its red dot on item updates. A
 * click in the player's own tree unlocks the node or opens the upgrade panel; in another tree it
 * opens that panel for viewing.
 */
import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { SkillGrid } from '#ui/cells/skillGrid'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { GrowthText } from '../growthText.table'
import { barWidth, slotsOf } from './talentRules'

type View = typeof import('./talentMainPanel.view').default
const rows = rowsIn<View>('talentMainPanel')

const SLOTS = [1, 2, 3, 4, 5] as const
const SKILL_COLOR = '#d45501'
const UNLOCK = { effect: 500021, x: 100, y: 48 }
const Label = {
  unraised: GrowthText.talentUnlocked,
  unlockable: GrowthText.talentUnlockable,
  locked: GrowthText.talentLocked,
} as const

/** The hero whose tree is shown, how it is shown, and where its levels come from. */
export interface TalentTree {
  readonly showType: number
  readonly roleId: number
  readonly hero: HeroItemInfo | null
  getGroupIdLevel(groupId: number): number
  getTotalLevel(): number
}

/** Adds a skill cell for a node. It has no type label, since all talents are passive. */
export function addTalentCell(place: TUINode): SkillGrid {
  const cell = managerHub.tCreator.createSkillGrid()
  cell.setParentContent(place)
  cell.setTypeLabelVisible(false)
  return cell
}

/** One node. */
class TalentSkillItem extends rows.skillItem<{ tree: TalentTree; groupId: number; isTop: boolean }> {
  private cell!: SkillGrid

  private get isOwnTree(): boolean {
    return this.data.tree.showType === dataHub.talentInfo.TYPE_UPGRADE
  }

  override initUI(): void {
    this.cell = addTalentCell(this.ui.grid)
    this.ui.touch.addTouchCallBack(this.onClickNode, this)
    this.listen(dataHub.talentInfo, EventType.Talent_Info_Update, this.resetView)
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.drawDot)
  }

  override resetView(): void {
    const { ui } = this
    const { tree, groupId, isTop } = this.data
    const { talentInfo } = dataHub
    const level = tree.getGroupIdLevel(groupId)
    // Levels below 1 borrow the row of level 1, so an unraised node shows what its first level
    // gives.
    const row = configHub.talentTemplateList.getTmpByGroupIdLevel(groupId, Math.max(level, 1))
    if (!row) return
    const [property] = row.propList
    ui.bg.setVisible(!isTop)
    ui.bg2.setVisible(isTop)
    // A node with skills, or without a property, shows its name; others show their first property
    // and its value on two lines.
    ui.label1.setString(
      row.passSkillIds.length > 0 || !property
        ? UIConst.getColorString(text(row.nameLangId), SKILL_COLOR)
        : `${property.getName()}\n${property.getValueStr()}`,
    )
    ui.label2.setString(this.levelText(level))
    this.drawDot()
    this.cell.setIcon(row.skillIconPath[0], row.skillIconPath[1])
    this.cell.setSkillIsAction(level !== talentInfo.LEVEL_LOCK)
  }

  private drawDot(): void {
    const { tree, groupId } = this.data
    this.ui.red.setVisible(this.isOwnTree && dataHub.talentInfo.canUpgradeGroupId(tree.roleId, groupId))
  }

  private levelText(level: number): string {
    const { tree, groupId } = this.data
    const { talentInfo } = dataHub
    // The needs are looked up in the player's own data, so a locked node of another tree just
    // reads as locked.
    if (level === talentInfo.LEVEL_LOCK)
      return text(this.isOwnTree && talentInfo.hasActivePreIds(tree.roleId, groupId) ? Label.unlockable : Label.locked)
    if (level === 0 && this.isOwnTree) return text(Label.unraised)
    // A node at 3 of 5 levels gives 3/5. Level 0 gets here for other trees only, as 0/5.
    return `${level}/${configHub.talentTemplateList.getGroupIdMaxLv(groupId)}`
  }

  private onClickNode(): void {
    const { tree, groupId, isTop } = this.data
    const { talentInfo } = dataHub
    const open = (showType: number, level?: number) =>
      managerHub.uiManager.showPanel(PanelId.talentUpgradePanel, [showType, tree.roleId, groupId, isTop, level])
    // The tree's level is passed along, because the panel would otherwise read the level from
    // talentInfo.
    if (!this.isOwnTree) open(talentInfo.TYPE_CHECK, tree.getGroupIdLevel(groupId))
    else if (talentInfo.canActiveGroupId(tree.roleId, groupId)) {
      // The effect plays at once, without waiting for an answer; the new level is drawn when
      // Talent_Info_Update fires.
      managerHub.talentMessageSender.sendUnlock(tree.roleId, groupId)
      this.spawnEffect(UNLOCK.effect, UNLOCK.x, UNLOCK.y)
    } else open(talentInfo.isLockGroupId(tree.roleId, groupId) ? talentInfo.TYPE_LOCK : talentInfo.TYPE_UPGRADE)
  }
}

/** One row of nodes. */
export class TalentSkillLayerItem extends rows.skillLayerItem<{ tree: TalentTree; groupIds: number[]; isTop: boolean }> {
  override initUI(): void {
    const { tree, groupIds, isTop } = this.data
    // Two groups use slots 2 and 4, so groupIds[0] goes to grid2 and groupIds[1] to grid4.
    // SLOTS[slot - 1] equals slot, but has the literal type that the grid name needs.
    for (const [i, slot] of slotsOf(groupIds.length).entries())
      this.ui[`grid${SLOTS[slot - 1]}`].addNode(new TalentSkillItem({ tree, groupId: groupIds[i], isTop }))
  }

  getHeight(): number {
    return 190
  }
}

/** The lines between two rows: arrows into the upper row, lines from the lower row. */
export class TalentLinkItem extends rows.linkItem<[upperCount: number, lowerCount: number]> {
  static readonly WIDTH = 443

  override resetView(): void {
    const { ui } = this
    const [upper, lower] = this.data
    for (const slot of SLOTS) {
      ui[`arrow${slot}`].setVisible(slotsOf(upper).includes(slot))
      ui[`line${slot}`].setVisible(slotsOf(lower).includes(slot))
    }
    const width = barWidth(upper, lower)
    ui.mid.setVisible(width > 0)
    ui.mid.setSize(width)
    // Centres the bar: rows of 1 and 2 nodes give a width of 217, so x is (443 - 217) / 2 = 113.
    ui.mid.setPosition((TalentLinkItem.WIDTH - width) / 2)
  }

  getHeight(): number {
    return 57
  }
}
