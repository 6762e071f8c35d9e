import { ItemStateType } from '#config/items/itemStateType'
import { AlertType } from '#config/panels/alertType'
import { PanelId } from '#config/panels/panelId.table'
import { panelRecords } from '#config/panels/panelRecords'
import { SharedText } from '#core/text/sharedText.table'
import { type Align, stage } from '#engine'
import type { MountItemInfo } from '#features/leader/wardrobe/mountItemInfo'
import { ShopType } from '#features/shops/shop/shopType'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import { offerGift } from '../panels/limitedGift'
import type { ParamsArgs } from '../panels/panelClasses'
import { FlotTips } from './flotTips'
import { type ItemTipOptions, itemTipClass } from './itemTipClass'

/** What a dialog asks or tells. Without an answer's callback its button only closes. */
export interface DialogParams {
  /** Rich text. */
  desc: string
  title?: string
  btn1Text?: string
  /** The first button shows a price. */
  btn1Costs?: boolean
  btn2Text?: string
  /** The second button shows a price. */
  btn2Costs?: boolean
  onBtn1Click?: ((from: object) => void) | null
  onBtn2Click?: ((from: object) => void) | null
  cbTarget?: object
  /** 1 = one button. */
  type?: number
  /** Reminder that the player may silence for the day, see `AlertType`. */
  noAlertType?: number | null
  /** Shows the dialog above everything on the screen. */
  isZTop?: boolean
  onClose?: ((from: object) => void) | null
  halign?: Align | null
  /** The player must answer: there may be no other way on. */
  hideCloseBtn?: boolean
}

type Opener = (tips: TipsManager, item: ItemInfo, options: ItemTipOptions) => void

/** Kinds of items with a panel of their own; the first that fits. */
const ownPanels: readonly [test: (item: ItemInfo) => boolean, open: Opener][] = [
  [ofKind(ItemStateType.isArtifact), (tips, item, { heroInfo }) => tips.showArtifactTip(item, heroInfo ?? null)],
  [ofKind(ItemStateType.isRing), (tips, item, { isBag, heroInfo }) => tips.showRingTip(!!isBag, item, heroInfo)],
  [ofKind(ItemStateType.isGem), (tips, item, { isBag }) => tips.showGemTip(item, isBag)],
  [ofKind(ItemStateType.isRoleShape), (_tips, item) => showRoleShape(item.getTempId())],
  [
    item => ItemStateType.isHeroItem(item.getTempId()),
    (_tips, item) => show(PanelId.handBookInfoPanel, [item.template?.scriptArr[0]]),
  ],
  [ofKind(ItemStateType.isStarPattern), (tips, item) => showStarPattern(tips, item.getTempId())],
  [ofKind(ItemStateType.isHeroFashion), (_tips, item) => show(PanelId.heroFashionShowPanel, item)],
  [ofKind(ItemStateType.isWardrobeEquip), (tips, item) => tips.showMountTip(item)],
  [ofKind(ItemStateType.isJingling), (_tips, item) => showElf(item.getTempId())],
  [ofKind(ItemStateType.isElfEquipSoul), (tips, item, { isBag }) => tips.showElfTip(item, isBag)],
  [ofKind(ItemStateType.isCollection), (tips, item) => tips.showCollectionTip(item)],
]

function ofKind(test: (category: number) => boolean): (item: ItemInfo) => boolean {
  return item => test(item.getCategoryId())
}

const show = <Id extends number>(panelId: Id, ...params: ParamsArgs<Id>) => managerHub.uiManager.showPanel(panelId, ...params)

function showRoleShape(itemId: number): void {
  const shapeId = configHub.roleShapeTemplateList.getIdByItemTempInfoId(itemId)
  if (shapeId) show(PanelId.roleShapeLookPanel, [shapeId])
}

function showStarPattern(tips: TipsManager, itemId: number): void {
  const type = configHub.starPatternTemplateList.getStarPatternTypeByItemId(itemId)
  if (type !== undefined) tips.showStarPatternTip(type)
}

function showElf(itemId: number): void {
  const elf = configHub.elfTemplateList.getItemInfoItemId(itemId)
  if (elf) show(PanelId.elfTipsPanel, [elf])
}

/** Panels of the table, whose ids no temporary one may take. */
const registered = new Set(panelRecords.map(({ id }) => id))

/** Shows all messages, questions and tips. */
export class TipsManager {
  // Each open item tip has a panel id of its own, so that one may open another.
  readonly itemTipStartPanelId = 20000
  readonly itemTipEndPanelId = 21000
  itemTipTempPanelId = 20000
  private flotTips: FlotTips | null = null
  /** What the sign says. */
  awaited: string | null = null
  /** What the dialog was last opened for. */
  private question: DialogParams | null = null

  init(): void {}

  // ---- messages and questions

  showFloatTip(text: string): void {
    this.flotTips ??= new FlotTips(managerHub.uiManager.layer3)
    this.flotTips.addShow(text)
  }

  showFloatDesc(textId: number | string, ...args: unknown[]): void {
    this.showFloatTip(managerHub.yuyanbaoManager.getDescript(textId, ...args))
  }

  /** A sign on the screen says what the game waits for, until it is called with null. None shows over a dialog. */
  showWait(awaited: string | null): void {
    const shown = managerHub.uiManager.hasShowPanel(PanelId.dialogTipPanel) ? null : awaited
    if (shown === this.awaited) return
    this.awaited = shown
    stage.screen?.tell(shown)
  }

  showItemNotEnoughTip(itemId: number): void {
    this.showFloatDesc(SharedText.lacking, configHub.itemtemplateList.getTemp(itemId)?.name)
  }

  showDialogTip(
    desc: string,
    onBtn1Click?: DialogParams['onBtn1Click'],
    onBtn2Click?: DialogParams['onBtn2Click'],
    cbTarget?: object,
    type?: number,
    noAlertType?: number | null,
    isZTop?: boolean,
    onClose?: DialogParams['onClose'],
    halign?: Align | null,
  ): void {
    this.showDialogTip2({ desc, onBtn1Click, onBtn2Click, cbTarget, type, noAlertType, isZTop, onClose, halign })
  }

  /** A question that was silenced today counts as answered. */
  showDialogTip2(params: DialogParams): void {
    // A dialog that tells why the server has sent the player away must be answered: no other may take its place.
    if (dataHub.loginOutType > 0 && !params.hideCloseBtn) return
    const { noAlertType, onBtn1Click, onBtn2Click, cbTarget } = params
    if (AlertType.getIsShow(noAlertType ?? undefined)) {
      this.question = params
      show(PanelId.dialogTipPanel, params)
      return
    }
    onBtn1Click?.call(cbTarget, this)
    onBtn2Click?.call(cbTarget, this)
  }

  /** Asks before something is bought. The question names the price. */
  askPrice(question: () => string, buy: () => void, noAlertType?: number): void {
    this.showDialogTip2({ desc: question(), onBtn1Click: this.atPresentPrice(question, buy), noAlertType })
  }

  /**
   * Returns the function to call after a question or an animation. It buys, unless the price has changed meanwhile. `price` returns
   * the question, which names the price, or whether a draw is free. A draw that has become free meanwhile takes place.
   */
  atPresentPrice(price: () => string | boolean, buy: () => void): () => void {
    const told = price()
    return () => (!told || price() === told ? buy() : this.showFloatDesc(SharedText.priceChanged))
  }

  /** Whether this question waits for its answer on the screen: there is one dialog, which the next question takes. */
  isAsking(question: DialogParams): boolean {
    return this.question === question && managerHub.uiManager.isComing(PanelId.dialogTipPanel)
  }

  /** Closes a question that needs no answer any more. */
  withdraw(question: DialogParams): void {
    if (this.isAsking(question)) managerHub.uiManager.closePanel(PanelId.dialogTipPanel)
  }

  /** Closes a question that leaves a choice: what it offers may be over. */
  withdrawOffer(): void {
    if (this.question && this.question.type !== 1) this.withdraw(this.question)
  }

  // ---- items

  showItemTip(item: ItemInfo, options: ItemTipOptions = {}): void {
    const ownPanel = ownPanels.find(([test]) => test(item))
    if (ownPanel) ownPanel[1](this, item, options)
    else this.showItemTipCls(item, itemTipClass(item, options))
  }

  showItemTipCls(item: ItemInfo, tipClass: string): void {
    do {
      this.itemTipTempPanelId++
      if (this.itemTipTempPanelId > this.itemTipEndPanelId) this.itemTipTempPanelId = this.itemTipStartPanelId
    } while (registered.has(this.itemTipTempPanelId))
    configHub.panelInfoList.addTempPanelInfo(this.itemTipTempPanelId, tipClass)
    show(this.itemTipTempPanelId, item)
  }

  /** Where the player gets more of an item. */
  showItemGetPathTips(itemId: number): void {
    if (!ItemStateType.isShowBuyGetPanel(itemId)) {
      show(PanelId.useItemGetPathPanel, itemId)
      return
    }
    if (offerGift(dataHub.timeLimitGiftInfo.getLimitGiftIdByItemId(itemId))) return
    const shopId = ShopType.getShopIdByTempId(itemId)
    show(PanelId.buyGetPanel, shopId ? [shopId, ItemStateType.MAX_BUYCOUNT, null, 1] : [itemId])
  }

  // ---- gear

  showEquipTip(place: number, level: number | null = null, heroInfo: HeroItemInfo | null = null): void {
    show(PanelId.equipTip, { type: 1, place, level, heroInfo })
  }

  showArtifactTip(itemInfo: ItemInfo, heroInfo: HeroItemInfo | null): void {
    const type = itemInfo.getBagType() === configHub.itemtemplateList.BAG_TYPE_ARTIFACT ? 1 : 2
    show(PanelId.artifectEquipTip, { type, itemInfo, heroInfo })
  }

  showRingTip(isSelf: boolean, itemInfo: ItemInfo, heroInfo: HeroItemInfo | null = null): void {
    show(PanelId.ringEquipTipPanel, { isSelf, itemInfo, heroInfo })
  }

  showStarPatternTip(starPatternType: number, isShowBtn = false, panelParams?: unknown): void {
    show(PanelId.starPatternTipsPanel, { isShowBtn, starPatternType, panelParams })
  }

  showGemTip(itemInfo: ItemInfo, isShowBtn = false, isPreview = false): void {
    show(PanelId.gemTipPanel, { itemInfo, isShowBtn, isPreview })
  }

  showElfTip(itemInfo: ItemInfo, isShowBtn = false, isPreview = false): void {
    show(PanelId.elfEquipTipPanel, { itemInfo, isShowBtn, isPreview })
  }

  showCollectionTip(itemInfo: ItemInfo, isShowBtn = false): void {
    show(PanelId.collectionTips, { itemInfo, isShowBtn })
  }

  showMountTip(itemInfo: ItemInfo, mountItemInfo?: MountItemInfo): void {
    show(PanelId.mountEquipTip, { itemInfo, mountItemInfo })
  }

  showSkillTips(skillGroupId: number, actType: number, isAction: boolean, bgSkinType: number, showType = 1): void {
    show(PanelId.skillTips, [showType, skillGroupId, actType, isAction, bgSkinType])
  }
}
