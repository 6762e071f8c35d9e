import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import { clamp } from '#core/math/geometry'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { HeroesText } from '../heroesText.table'
import { setButtonGray } from '../widgets/offerButton'
import { firstToShow, isLacking, isPending, isUnlocked, isWorn, type Look, looksOf } from './looks'
import { drawRarity, SkinStage } from './skinStage'

type View = typeof import('./roleFashionPanel.view').default

const CELL_WIDTH = 160
const CELLS_IN_SIGHT = 3
const Caption = { wear: SharedText.wear, worn: SharedText.worn, activate: SharedText.activate } as const

class RoleFashionItem extends rowsIn<View>('roleFashionPanel').fashionItem<Look> {
  private isSelected = false

  setSelected(flag: boolean): void {
    this.isSelected = flag
    this.setData(this.data)
  }

  override resetView(): void {
    const { ui, data: look } = this
    ui.img.loadSheetPic(look.picPath, String(look.roleId))
    ui.nameLabel.setString(configHub.roleTemplateList.getInfo(look.roleId)?.name ?? '')
    ui.select.setVisible(this.isSelected)
    ui.gou.setVisible(isWorn(look))
    drawRarity(this, look.skin)
    this.setReddot(isPending(look), 128, 2)
  }
}

/** Activates and wears the skins of one hero. */
export class HeroFashionPanel extends BasePanel<View, HeroItemInfo> {
  private stage!: SkinStage
  private looks: Look[] = []
  private selected: Look | null = null
  /** Index of the first visible cell. */
  private scrollIndex = 0

  override initUI(): void {
    const { ui } = this
    this.initFrame('panelBg', 'closeBtn')
    this.stage = new SkinStage(ui.stage)
    ui.mainBtn.addTouchCallBack(this.onMainClick, this)
    ui.leftBtn.addTouchCallBack(() => this.scrollBy(-1))
    ui.rightBtn.addTouchCallBack(() => this.scrollBy(1))
    const strip = ui.scollView.component!
    strip.on('scroll', () => this.setScrollIndex(Math.round(strip.scrollX / CELL_WIDTH)))
    ui.helpBtn.addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, { desc: text(HeroesText.skinRules), title: text(HeroesText.skinRulesTitle) }),
    )
  }

  override initEvent(): void {
    this.listen(dataHub.heroInfoList, [E.HeroItemInfo_Skin_Add, E.Role_Fashion_Update], this.refresh)
  }

  override setParams(hero?: HeroItemInfo): void {
    this.unlisten(this.params)
    super.setParams(hero)
    if (!this.params) return
    this.listen(this.params, E.HeroItemInfo_Skin_Update, this.refresh)
    this.looks = looksOf(this.params)
    const first = firstToShow(this.looks)
    this.setScrollIndex(first - (CELLS_IN_SIGHT - 1))
    this.select(this.looks[first])
    this.ui.scollView.setRows(this.looks, RoleFashionItem, {
      align: 'center',
      scrollTo: this.scrollIndex,
      setup: (cell, look) => {
        cell.setSelected(look === this.selected)
        cell.addTouchCallBack(() => this.select(look))
      },
    })
  }

  private select(look: Look): void {
    if (look === this.selected) return
    this.selected = look
    this.stage.show(look.roleId, look.skin)
    this.refresh()
  }

  private refresh(): void {
    for (const cell of this.ui.scollView.getItems() as RoleFashionItem[]) cell.setSelected(cell.data === this.selected)
    this.updateArrows()
    if (this.selected) this.updateButton(this.selected)
  }

  private updateButton(look: Look): void {
    const { itemCountLabel, itemIcon, mainBtn } = this.ui
    const needs = isUnlocked(look) ? [] : (look.skin?.getNeeds() ?? [])
    const shown = needs.at(-1)
    mainBtn.setString(text(isWorn(look) ? Caption.worn : isUnlocked(look) ? Caption.wear : Caption.activate))
    setButtonGray(mainBtn, this.ui['mainBtn/label'], isWorn(look))
    mainBtn.setReddot(needs.length > 0 && !needs.some(isLacking))
    itemIcon.setVisible(shown !== undefined)
    itemCountLabel.setString(shown ? `X${shown.getCount()}` : '')
    if (!shown?.template) return
    itemCountLabel.setColor(isLacking(shown) ? UIConst.color_red : OnPaper.text)
    itemIcon.loadSheetPic(shown.template.sheet_pic, shown.template.pic)
  }

  private onMainClick(): void {
    const look = this.selected
    if (!look || isWorn(look)) return
    const { bagMessageSender, tipsManager } = managerHub
    const lacking = look.skin?.getNeeds().find(isLacking)
    if (isUnlocked(look)) bagMessageSender.sendSelectFashion(look.hero.templateId, look.skin?.id ?? 0)
    else if (look.skin && !lacking) bagMessageSender.sendActiveFashion(look.skin.id)
    else tipsManager.showFloatTip(text(HeroesText.notOwnedYet) + (lacking?.template?.name ?? ''))
  }

  // ---- the strip

  private scrollBy(cells: number): void {
    this.setScrollIndex(this.scrollIndex + cells)
    this.ui.scollView.jumpToPos(CELL_WIDTH * this.scrollIndex, 0)
  }

  private setScrollIndex(index: number): void {
    this.scrollIndex = clamp(index, 0, Math.max(this.looks.length - CELLS_IN_SIGHT, 0))
    this.updateArrows()
  }

  private updateArrows(): void {
    const { leftBtn, rightBtn } = this.ui
    const [left, right] = [this.looks.slice(0, this.scrollIndex), this.looks.slice(this.scrollIndex + CELLS_IN_SIGHT)]
    leftBtn.setVisible(left.length > 0)
    leftBtn.setReddot(left.some(isPending))
    rightBtn.setVisible(right.length > 0)
    rightBtn.setReddot(right.some(isPending))
  }
}
