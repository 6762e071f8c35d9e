import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { configHub, dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { LeaderText } from '../leaderText.table'
import { countReaching, propertyName, RATE_PROPERTIES, suitName, wornPieces } from '../wardrobe/wardrobeRules'
import type { WardrobeSuitTemplateInfo } from '../wardrobe/wardrobeSuitTemplateList'
import { showPlace } from './leaderEquipItemView'
import { MountSuitSkillItem, NoSuit } from './mountSuitSkillItem'
import { drawSuit, SUIT_EFFECTS, showRules } from './wardrobeDrawing'

type View = typeof import('./mountSuitPanel.view').default
type Params = PanelParams['mountSuitPanel']

const HOLDERS = [0, 1, 2, 3, 4, 5] as const
/** The holders that are used for four places. */
const CORNERS = [0, 1, 4, 5] as const
const ROWS = [0, 1, 2] as const
const QUALITY_NAMES = LeaderText.plainQuality

/** `emptyX` is the x of the names in a column without a suit. */
const COLUMNS = {
  cur: { holder: 'skill0', kind: NoSuit.notOpen, emptyTextId: SharedText.notActivated, emptyX: 170 },
  next: { holder: 'skill1', kind: NoSuit.atTop, emptyTextId: SharedText.atTop, emptyX: 465 },
} as const
const RULES: Readonly<Record<number, readonly [textId: number, titleId: number]>> = {
  [ShapeType.leader]: [LeaderText.leaderSuitRules, LeaderText.leaderSuit],
  [ShapeType.mount]: [LeaderText.mountSuitRules, LeaderText.mountSuit],
  [ShapeType.wing]: [LeaderText.wingSuitRules, LeaderText.wingSuit],
}

/** The worn pieces of a shape type, and the present suit beside the next one. */
export class MountSuitPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('di', 'closeBtn')
    this.ui.tipBtn.addTouchCallBack(this.showTip, this)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    const { ui } = this
    const [type, asked] = params
    const inForce = drawSuit(type, { core: ui.equipIcon, platform: ui.tai, nameLabel: ui.nameLabel, suitLabel: ui.suitLabel })
    if (inForce > 0) ui.equipIcon.spawnEffect(SUIT_EFFECTS + inForce, 65, 65, 0.8)
    this.drawPlaces(type)

    const quality = asked ?? inForce
    const suitOf = (at: number) => (at > 0 ? configHub.wardrobeSuitTemplateList.getTemp(type, at) : null)
    const nextSuit = suitOf(quality + 1)
    const current = this.drawColumn('cur', suitOf(quality))
    const next = this.drawColumn('next', nextSuit)
    current.skill.setIsHigh(!next.isComplete)
    next.skill.setIsHigh(!suitOf(quality + 2))
    if (!nextSuit) ui.descLabel.setStringById(SharedText.atTop)
    else if (asked === undefined) {
      const name = UIConst.getColorStyleStrByQuality(text(QUALITY_NAMES + quality + 1), quality + 1)
      ui.descLabel.setStringById(LeaderText.nextSuitHint, name)
    }
  }

  private drawPlaces(type: number): void {
    const worn = wornPieces(type)
    const used = type === ShapeType.leader ? HOLDERS : CORNERS
    for (const i of HOLDERS) this.ui[`cell${i}`].hide()
    for (const [i, holder] of used.entries()) {
      const piece = worn.find(({ place }) => place === i + 1)
      this.ui[`cell${holder}`].show()
      showPlace(this.ui[`cell${holder}`], type, i + 1, piece)
    }
  }

  private drawColumn(side: keyof typeof COLUMNS, suit: WardrobeSuitTemplateInfo | null) {
    const { ui } = this
    const [type] = this.params
    const { holder, kind, emptyTextId, emptyX } = COLUMNS[side]
    const count = suit ? countReaching(wornPieces(type), suit.quality) : 0
    const total = dataHub.mountInfo.getTotalCount(type)
    const isComplete = count >= total
    const title = ui[`${side}SuitLabel`]
    title.setString(suit ? `${suitName(suit.quality)}(${count}/${total})` : text(emptyTextId))
    if (isComplete) title.setColor(OnPaper.good)
    for (const i of ROWS) {
      const [name, value] = [ui[`${side}PropLabel${i}`], ui[`${side}PropValue${i}`]]
      name.setString(suit ? propertyName(RATE_PROPERTIES[i]) : text(emptyTextId))
      if (suit) value.setString(`+${suit.propList[i].getValueStr()}`)
      else name.setPosition(emptyX)
      if (isComplete) for (const label of [name, value]) label.setColor(OnPaper.good)
    }
    const skill = new MountSuitSkillItem(null)
    skill.setTemp(suit, suit ? undefined : kind)
    skill.setNoActive(!isComplete)
    ui[holder].addNode(skill)
    return { skill, isComplete }
  }

  showTip(): void {
    showRules(...RULES[this.params[0]])
  }
}
