import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { ImageNumber } from '#ui/kit/imageNumber'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { goldPicture } from '#ui/widgets/textPictures'
import { GrowthText } from '../growthText.table'
import { treeRows } from './talentRules'
import { TalentLinkItem, TalentSkillLayerItem, type TalentTree } from './talentTreeItems'
import { TalentTuPoArea } from './talentTuPoArea'

type View = typeof import('./talentMainPanel.view').default
type Params = PanelParams['talentMainPanel']

const ROW = { x: 10, gap: 5 }
/** Free space above the top row and below the root. */
const MARGIN = 30
/** When the tree opens, it scrolls a row's lower edge to this distance from the top of the list. */
const JUMP_LEAD = 258
const SETTLE_FRAMES = 2
const TOTAL = { digits: 'resources/ui/talentMainPanel/talentMainPanel/', x: 43, shiftPerDigit: 15 }

/** The talent tree of one hero: the player's own, another player's, or the handbook's with every node at its maximum. */
export class TalentMainPanel extends BasePanel<View, Params> implements TalentTree {
  showType: number = dataHub.talentInfo.TYPE_UPGRADE
  roleId = 0
  hero: HeroItemInfo | null = null
  tuPoArea!: TalentTuPoArea
  private total!: ImageNumber
  private items: TUINode[] = []
  private jumpPos = 0

  override initUI(): void {
    const { ui } = this
    this.initFrame('panelBg', 'backBtn')
    ui['dibu/talentbg'].setTouchEnable(true)
    ui['dibu/list'].setScrollType('vertical')
    ui.resetBtn.addTouchCallBack(this.onResetClick, this)
    this.total = this.own(new ImageNumber(ui['lvLayer/numview']))
    this.total.setSkinPath(TOTAL.digits)
    this.tuPoArea = new TalentTuPoArea(ui['dibu/talentLayer'], this)
  }

  override initEvent(): void {
    this.listen(dataHub.talentInfo, EventType.Talent_Info_Update, this.updateView)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    ;[this.showType, this.roleId, this.hero = null] = params
    this.initList()
    this.updateView()
  }

  getGroupIdLevel(groupId: number): number {
    const { talentInfo } = dataHub
    if (this.showType === talentInfo.TYPE_CHECK) return this.hero?.getTalentGroupIdLevel(groupId) ?? talentInfo.LEVEL_LOCK
    if (this.showType === talentInfo.TYPE_BOOK) return configHub.talentTemplateList.getGroupIdMaxLv(groupId)
    return talentInfo.getGroupIdLevel(this.roleId, groupId)
  }

  getTotalLevel(): number {
    const groupIds = configHub.talentTemplateList.getRoleGroupIdList(this.roleId)
    return groupIds.reduce((sum, groupId) => sum + Math.max(this.getGroupIdLevel(groupId), 0), 0)
  }

  private initList(): void {
    const list = this.ui['dibu/list']
    for (const item of this.items.splice(0)) item.dispose()
    let y = MARGIN
    const append = (item: TalentSkillLayerItem | TalentLinkItem, x: number) => {
      list.getItemNode().addNode(item)
      item.setPosition(x, y)
      item.hide()
      this.items.push(item)
      y += item.getHeight()
    }
    const rows = treeRows(this.roleId)
    let jumpPos: number | undefined
    for (const [i, groupIds] of rows.entries()) {
      y += ROW.gap
      append(new TalentSkillLayerItem({ tree: this, groupIds, isTop: i === 0 }), ROW.x)
      if (groupIds.some(groupId => dataHub.talentInfo.canUpgradeGroupId(this.roleId, groupId))) jumpPos ??= y
      const below = rows[i + 1]
      if (below) append(new TalentLinkItem([groupIds.length, below.length]), (list.getSize().x - TalentLinkItem.WIDTH) / 2)
    }
    this.jumpPos = jumpPos ?? y
    list.setContentViewSize(undefined, y + MARGIN)
    this.whenSettled(SETTLE_FRAMES, this.showTree)
  }

  private showTree(): void {
    this.ui['dibu/list'].scrollToPos(0, Math.max(this.jumpPos - JUMP_LEAD, 0))
    for (const item of this.items) item.show()
  }

  private updateView(): void {
    const total = this.getTotalLevel()
    this.total.setFight(total)
    this.total.getParentNode().setPosition(TOTAL.x - TOTAL.shiftPerDigit * (String(total).length - 1))
    this.ui.resetBtn.setVisible(this.showType === dataHub.talentInfo.TYPE_UPGRADE)
  }

  private onResetClick(): void {
    const { roleId } = this
    const cost = configHub.conditionTemplateList.getTalentResetCost()
    managerHub.tipsManager.showDialogTip2({
      desc: text(GrowthText.resetTalentsQuestion),
      btn1Text: `${goldPicture()}x${cost}`,
      btn1Costs: true,
      onBtn1Click: () => resetTree(roleId, cost),
    })
  }
}

function resetTree(roleId: number, cost: number): void {
  const { talentInfo, selfPlayerInfo } = dataHub
  if (!talentInfo.hasResetData(roleId)) managerHub.tipsManager.showFloatDesc(GrowthText.noTalentsToReset)
  else if (selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Gold, cost, true)) {
    talentInfo.setCheckReset(true)
    managerHub.talentMessageSender.sendReset(roleId)
  }
}
