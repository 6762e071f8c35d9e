import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { HONOUR_EFFECT_ZOOM } from '#config/titles/chenghaoTemplateList'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { CELL_SIZE } from '#ui/cells/cellSize'
import type { HeroGrid } from '#ui/cells/heroGrid'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { HeadItem } from '#ui/widgets/headItem'
import { ProfileText } from '../profileText.table'
import { type OtherPlayerInfo, ViewKind } from './otherPlayerInfo'
import { ownProfile } from './ownProfile'
import { Option, PlayerInfoOptionItem } from './playerInfoOptionItem'

type View = typeof import('./playerInfoPanel.view').default
type Params = PanelParams['playerInfoPanel']

const OWN_OPTIONS = [Option.settings, Option.serverSwitch, Option.giftCode, Option.notice]
const OTHER_OPTIONS = [Option.friend, Option.spar]
const OPTION = { width: 113, gap: 4, y: 12 }
const HERO = { size: 109, perRow: 5, stepX: 117, stepY: 128 }
const HONORIFIC_SCALE = 0.55
/** The request type used by arena and sailing lists. The profile then shows the defence team. */
const DEFENCE = 2

/** The profile card: the player's own, or another player's. */
export class PlayerInfoPanel extends BasePanel<View, Params> {
  /** Null in the player's own profile. */
  private other: OtherPlayerInfo | null = null
  private head!: HeadItem
  private heroCells: HeroGrid[] = []
  private options: PlayerInfoOptionItem[] = []
  private honorific: EffectObj2D | null = null
  /** By how many pixels the card is now higher than in its view. */
  private growth = 0

  override initUI(): void {
    const { ui } = this
    this.initFrame('card/bg', 'card/closeBtn')
    this.head = this.own(new HeadItem(ui['card/headPos']))
    ui['card/headPos'].addTouchCallBack(() => this.other || this.showPanel(PanelId.touxiangTabView))
    ui['card/renameBtn'].addTouchCallBack(() => this.showPanel(PanelId.renamePanel))
    ui['card/kefuBtn'].addTouchCallBack(() => managerHub.sdkApi.onWxShowKF())
    const { x, y } = ui['card/chenghaoPos'].getPosition()
    ui['card/chenghaoImg'].setAnchor(0.5, 0.5, false)
    ui['card/chenghaoImg'].setPosition(x, y)
    ui['card/chenghaoImg'].setScale(HONORIFIC_SCALE, HONORIFIC_SCALE)
  }

  override initEvent(): void {
    this.listen(dataHub.selfPlayerInfo, E.Player_Info_Update, () => this.other || this.drawRows(ownProfile()))
    this.listen(dataHub.friendInfo, [E.Firend_UpdateList, E.Firend_UpdateState], () => {
      for (const option of this.options) option.updateView()
    })
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    const { ui } = this
    const [kind, record] = params ?? [ViewKind.own]
    this.clearProfile()
    this.other = kind === ViewKind.other && record && record.userId !== dataHub.selfPlayerInfo.userId ? record : null
    const profile = this.other ?? ownProfile()
    ui['card/renameBtn'].setVisible(!this.other)
    ui['card/kefuBtn'].setVisible(!this.other && dataHub.kefuIsOpen)
    ui['card/heroTitle'].setStringById(profile.type === DEFENCE ? ProfileText.defenceTeam : ProfileText.fightingHeroes)
    this.drawTitles(profile)
    this.drawRows(profile)
    this.drawHeroes(profile.heroList)
    this.drawOptions(this.other ? OTHER_OPTIONS : OWN_OPTIONS, profile)
  }

  override onDormancy(): void {
    this.clearProfile()
    super.onDormancy()
  }

  private clearProfile(): void {
    for (const node of [...this.heroCells, ...this.options, this.honorific]) node?.dispose()
    this.heroCells = []
    this.options = []
    this.other = this.honorific = null
  }

  private drawTitles({ titleLv, chenghaoId }: OtherPlayerInfo): void {
    const { 'card/titleImg': titleImg, 'card/chenghaoImg': chenghaoImg, 'card/chenghaoPos': chenghaoPos } = this.ui
    const title = configHub.titleTemplateList.getTemp(titleLv)
    titleImg.setVisible(!!title)
    if (title) titleImg.loadSheetPic(title.path[0], title.path[1])
    const honorific = chenghaoId > 0 ? configHub.chenghaoTemplateList.getTemp(chenghaoId) : null
    chenghaoImg.setVisible(!!honorific && honorific.effectId <= 0)
    if (!honorific) return
    if (honorific.effectId > 0)
      this.honorific = chenghaoPos.spawnEffect(honorific.effectId, 0, 0, HONORIFIC_SCALE * HONOUR_EFFECT_ZOOM)
    else chenghaoImg.loadSheetPic(honorific.path[0], honorific.path[1])
  }

  private drawRows(profile: OtherPlayerInfo): void {
    const { ui } = this
    ui['card/row1/valueLabel'].setClippedString(profile.nick)
    ui['card/row2/valueLabel'].setStringById(profile.sex === 1 ? ProfileText.male : ProfileText.female)
    ui['card/row3/valueLabel'].setClippedString(profile.guildName || text(ProfileText.noClub))
    ui['card/row4/valueLabel'].setString(String(profile.userId))
    ui['card/fightLabel'].setString(`${text(SharedText.powerName)} ${shortNumber(profile.fight)}`)
    ui['card/server/valueLabel'].setString(profile.serverName)
    ui['card/region/valueLabel'].setString(profile.ipPlaceName)
    this.head.setHeadInfo(profile.headId, profile.headKuang, profile.sex)
  }

  private drawHeroes(heroes: readonly HeroItemInfo[]): void {
    const { other } = this
    this.heroCells = heroes.map((hero, index) => {
      const cell = managerHub.tCreator.createHeroGrid()
      this.ui['card/heroList'].addNode(cell)
      cell.setHeroInfo(hero)
      cell.setScale(HERO.size / CELL_SIZE, HERO.size / CELL_SIZE)
      cell.setPosition((index % HERO.perRow) * HERO.stepX, Math.floor(index / HERO.perRow) * HERO.stepY)
      cell.addTouchCallBack(() =>
        this.showPanel(PanelId.otherHeroSkillTabView, [hero, other ? ViewKind.other : ViewKind.own, other]),
      )
      return cell
    })
    this.ui['card/noHeroLabel'].setVisible(heroes.length === 0)
    this.grow(heroes.length > HERO.perRow ? HERO.stepY : 0)
  }

  /** Changes the card's height and keeps it centred on the screen. */
  private grow(growth: number): void {
    const { card, 'card/bg': bg, 'card/optionLayer': optionLayer } = this.ui
    const change = growth - this.growth
    this.growth = growth
    bg.setSize(null, bg.getSize().y + change)
    optionLayer.doMove(0, change)
    card.doMove(0, -change / 2)
  }

  private drawOptions(options: readonly number[], profile: OtherPlayerInfo): void {
    const layer = this.ui['card/optionLayer']
    const step = OPTION.width + OPTION.gap
    const left = (layer.getSize().x - options.length * step + OPTION.gap) / 2
    this.options = options.map((option, index) => {
      const cell = new PlayerInfoOptionItem()
      layer.addNode(cell)
      cell.setData(option, profile)
      cell.setPosition(left + index * step, OPTION.y)
      return cell
    })
  }
}
