import { PayType } from '#config/items/itemId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import type { PropertyItem } from '#config/properties/propertyItem'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { FIVE, litStarsOf } from '#features/heroes/widgets/fiveStars'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUIImage } from '#ui/kit/tuiImage'
import { TUINode } from '#ui/kit/tuiNode'
import type { RowOf } from '#view'
import { artifactRowOf } from '../artifact/artifactRules'
import { GearText } from '../gearText.table'
import { showItemName } from '../widgets/itemName'
import { artifactSlot, ringSlot, upgradeOffer, upgradePlace, type WearSlot } from './equipActions'
import { showEquipName } from './equipCell'
import type { EquipLevelInfo } from './equipTemplateList'

type Row = RowOf<typeof import('./equipMainPanel.view').default, 'equipItem'>

const FOLDER = 'resources/ui/equipMainPanel/equipMainPanel'
const Effect = { level: 500024, wear: 500025 } as const
const ARTIFACT_PLACE = 7
const WEAR_SLOTS: Readonly<Record<number, WearSlot>> = { 5: ringSlot(1), 6: ringSlot(2), [ARTIFACT_PLACE]: artifactSlot }
/** The suit badge shows from this many pieces of one quality on. */
const SUIT_PIECES = 2

/** One card of the equipment main view: places 1 to 4 are equipment, 5 and 6 rings, 7 the artifact. */
export class EquipMainEquipItem extends TUINode<Row> {
  private readonly slot: WearSlot | undefined
  private hero: HeroItemInfo | null = null
  /** The level or item id that was last shown, 0 for an empty slot; null after a change of hero. */
  private shown: number | null = null
  private effect: EffectObj2D | null = null

  constructor(
    holder: TUINode,
    private readonly place: number,
  ) {
    super()
    this.slot = WEAR_SLOTS[place]
    holder.addNode(this)
    this.setHierarchy(`${FOLDER}_${place === ARTIFACT_PLACE ? 'artifactItem' : 'equipItem'}.lh`)
  }

  override initUI(): void {
    const { ui } = this
    ui.btn.addTouchCallBack(this.onButton, this)
    for (const ground of [ui.bg, ui.emptyBg]) ground.addTouchCallBack(this.onGround, this)
    if (this.slot && this.place !== ARTIFACT_PLACE) ui.btn.setPosition((this.getSize().x - ui.btn.getSize().x) / 2)
  }

  setData(heroId: number): void {
    if (heroId !== this.getHeroId()) {
      this.shown = null
      this.effect?.dispose()
    }
    this.hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
    this.resetView()
  }

  getPlace(): number {
    return this.place
  }

  getHeroId(): number {
    return this.hero?.templateId ?? 0
  }

  // ---- drawing

  override resetView(): void {
    this.updateView()
    this.updateRedDot()
  }

  updateView(): void {
    if (!this.component || !this.hero) return
    if (this.slot) this.drawWorn(this.slot, this.slot.worn(this.hero.templateId))
    else this.drawEquipment(this.hero)
  }

  updateRedDot(): void {
    if (this.component && this.hero && this.slot) this.setReddot(this.slot.hasDot(this.hero.templateId, 'main'))
  }

  updateUpgradeView(): void {
    if (!this.component || !this.hero || this.slot) return
    const { ui } = this
    const offer = upgradeOffer(this.hero, this.place)
    ui.btn.setVisible(offer !== null)
    ui.cost.setVisible(offer !== null)
    ui.topLabel.setVisible(offer === null)
    if (!offer) return
    ui.btn.setString(offer.caption)
    ui['cost/icon'].loadSheetPic(UIConst.MoneyIconSheet, UIConst.getMoneyIconPathByPaytype(PayType.EquipStone))
    ui['cost/label'].setString(shortNumber(offer.cost))
    ui['cost/label'].setColor(offer.canPay ? OnPaper.text : UIConst.color_red)
  }

  private drawEquipment(hero: HeroItemInfo): void {
    const level = hero.getEquipLevel(this.place)
    const info = configHub.equipTemplateList.getLevelInfo(this.place, level)
    if (!info) return
    if (this.shown !== null && level !== this.shown) this.play(Effect.level)
    this.shown = level
    showEquipName(this.ui.nameLabel, info)
    this.ui.levelLabel.setStringById(SharedText.level, level)
    this.drawPiece(info.quality, info.sheet, info.icon)
    this.drawProperty(info.getProperty()[0])
    this.drawSuit(info, hero.getEquipSuitCount(info.quality))
    this.updateUpgradeView()
  }

  private drawSuit(info: EquipLevelInfo, pieces: number): void {
    const { ui } = this
    const suit = pieces >= SUIT_PIECES ? configHub.equipSuitTemplateList.getTemp(info.getStage()) : null
    ui.suit.setVisible(suit !== null)
    if (!suit) return
    ui['suit/icon'].setSkin(`${FOLDER}/zhuangbeixiaotubiao0${info.quality}.png`)
    ui['suit/label'].setString(`${pieces}/${suit.maxCount}`)
    ui['suit/label'].setQuaityColor(info.quality)
  }

  private drawWorn(slot: WearSlot, item: ItemInfo | null): void {
    const { ui } = this
    if (item && this.shown === 0) this.play(Effect.wear)
    this.shown = item?.id ?? 0
    for (const node of [ui.bg, ui.icon, ui.marks]) node.setVisible(item !== null)
    for (const node of [ui.emptyBg, ui.shadow, ui.emptyLabel]) node.setVisible(item === null)
    ui.btn.setString(text(item ? GearText.takeOff : SharedText.wear))
    ui.btn.setSkin(`${FOLDER}/btn_btn000${item ? 2 : 1}.png`)
    if (!item?.template) {
      ui.nameLabel.setStringById(slot.textId)
      ui.nameLabel.setColor(OnPaper.text)
      ui.frame.setCommonSkin(UIConst.getQualityBgName(0))
      this.drawProperty(undefined)
      return
    }
    showItemName(ui.nameLabel, item)
    this.drawPiece(item.getQuality(), item.template.sheet_pic, item.template.pic)
    if (this.place === ARTIFACT_PLACE) this.drawArtifact(item)
    else this.drawRing(item)
  }

  private drawArtifact(artifact: ItemInfo): void {
    const star = UIConst.getHeroGridStarName(artifact.level)
    for (const mark of this.showMarks(litStarsOf(artifact.level))) mark.setCommonSkin(star)
    this.drawProperty(artifactRowOf(artifact)?.getProperty()[0])
  }

  private drawRing({ tempId, ringPropertyList }: ItemInfo): void {
    const { ringTemplateList, ringPropertyTemplateList } = configHub
    for (const [i, mark] of this.showMarks(ringPropertyList.length).entries()) {
      const { alts, smallIcon } = UIConst.getRingPropIcon(ringPropertyTemplateList.getTemp(ringPropertyList[i])?.quality ?? 1)
      mark.loadSheetPic(alts, smallIcon)
    }
    this.drawProperty(ringTemplateList.getTemp(tempId)?.getProperty()[0])
  }

  /** Shows `count` of the five small images, centred. */
  private showMarks(count: number): TUIImage[] {
    const marks = FIVE.map(i => this.ui[`marks/mark${i}`])
    const pitch = this.ui.marks.getSize().x / marks.length
    for (const [i, mark] of marks.entries()) {
      mark.setVisible(i < count)
      mark.setPosition((i + (marks.length - count) / 2) * pitch)
    }
    return marks.slice(0, count)
  }

  private drawPiece(quality: number, sheet: string, picture: string): void {
    this.ui.bg.loadSheetPic('equipQualityBg/equipQualityBg', `zhuangbeixinxi0${quality}`)
    this.ui.frame.setCommonSkin(UIConst.getQualityBgName(quality))
    this.ui.icon.loadSheetPic(sheet, picture)
  }

  private drawProperty(property: PropertyItem | undefined): void {
    this.ui.property.setVisible(property !== undefined)
    if (!property) return
    this.ui['property/icon'].setCommonSkin(UIConst.getProIcon(property.id) ?? 'xingshu')
    this.ui['property/label'].setString(`${property.getName()}+${property.getValueStr()}`)
  }

  private play(effectId: number): void {
    const { frame } = this.ui
    const [{ x, y }, size] = [frame.getPosition(), frame.getSize()]
    this.effect?.dispose()
    this.effect = this.spawnEffect(effectId, x + size.x / 2, y + size.y / 2)
  }

  // ---- taps

  private onButton(): void {
    const { hero, slot } = this
    if (!hero) return
    const item = slot?.worn(hero.templateId)
    if (!slot) upgradePlace(hero, this.place, 'main')
    else if (item) slot.takeOff(hero.templateId, item)
    else slot.open(hero)
  }

  private onGround(): void {
    const { hero, slot, place } = this
    if (!hero) return
    if (slot) slot.open(hero)
    else managerHub.tipsManager.showEquipTip(place, hero.getEquipLevel(place), hero)
  }
}
