import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PayType } from '#config/items/itemId.table'
import { ItemStateType } from '#config/items/itemStateType'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { getOrMake, holdsTrue } from '#core/maps'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroBattleMessage, ReserveOpenMessage } from '#net/messages'
import { HeroItemInfo } from './heroItemInfo'
import { callsForLevels, canHeroStageUp } from './levelRules'
import type { HeroInfoMessage } from './messages'
import { UpBattleType } from './upBattleType.table'

/** Places 1 to 5 fight, 6 to 10 are reserves that have to be opened. */
export const PLACES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]
export const FIGHTING_PLACES = 5
export const AWAKENING_LEVEL = 10000
export const AWAKENING_HEROES = 5

/** Whether a line-up screen is open. In the state "closed" the next line-up that arrives restarts the stage. */
export const LineUpScreen = { idle: 0, closed: 1, open: 2 } as const

/** The player's heroes and the line-ups of all battles. */
export class HeroInfoList extends EventDispatcherBase {
  readonly heroList = new Map<number, HeroItemInfo>()
  /** By battle type: hero by place, 0 = empty. */
  readonly battleTeam = new Map<number, Map<number, number>>()
  readonly battleElfTeam = new Map<number, number[]>()
  reserveOpenPlaceList: number[] = []
  /** Partner by link hero. */
  readonly linkDataList = new Map<number, number>()
  fashionActiveList: number[] = []
  /** What the hero bag sorts by: 0 power, 1 level, 2 quality, 3 stars. */
  sortSelectIndex = 2
  openHeroBattleSelectPanelState: number = LineUpScreen.idle
  /** Whether the server has yet to answer a change of a line-up. */
  awaitsLineUp = false
  heroBagPanelRedDotFlag = false

  // Results of the red-dot checks, by hero.
  private readonly _heroUpgradeRedDotMap = new Map<number, boolean>()
  private readonly _heroStarPatternRedDotMap = new Map<number, boolean>()
  private readonly _heroFashionList = new Map<number, number[]>()

  updateHeroInfo({ heroes, isNew }: Infer<typeof HeroInfoMessage>): void {
    for (const record of heroes) {
      let hero = this.heroList.get(record.templateId)
      if (!hero) {
        hero = new HeroItemInfo(record.templateId)
        this.heroList.set(record.templateId, hero)
        const talents = dataHub.talentInfo.getTalentMapByRoleId(record.templateId)
        if (talents) hero.setTalentMap(talents)
      }
      hero.updateInfo(record)
    }
    this.event(EventType.HeroList_Update, isNew ? [heroes.map(({ templateId }) => templateId)] : undefined)
    this.checkHeroUpgradeRedDot()
    this.checkHeroStarPatternRedDot()
    this.checkLinkRed()
    dataHub.gongMingInfo.updateRed()
  }

  updateHeroBattle({ lineUps }: Infer<typeof HeroBattleMessage>): void {
    this.awaitsLineUp = false
    for (const { type, places, elves } of lineUps) {
      const team = this.getBattleHeroMapByType(type)
      if (type === UpBattleType.MainLine) this.markMainLine(team, places)
      for (const place of PLACES) team.set(place, places[place - 1])
      this.battleElfTeam.set(type, elves)
    }
    this.event(EventType.HeroBattleSelectList_Update)
    if (this.openHeroBattleSelectPanelState === LineUpScreen.closed) {
      managerHub.moduleControllers.gateSceneController?.gateController.startInitByChapter()
      this.openHeroBattleSelectPanelState = LineUpScreen.idle
    }
    this.checkHeroUpgradeRedDot()
    this.checkHeroStarPatternRedDot()
  }

  /** For a screen that edits a line-up. Its closing restarts the stage itself, so only a late answer must still do it. */
  closeLineUpScreen(): void {
    if (this.awaitsLineUp) this.openHeroBattleSelectPanelState = LineUpScreen.closed
    else if (this.openHeroBattleSelectPanelState === LineUpScreen.open) this.openHeroBattleSelectPanelState = LineUpScreen.idle
  }

  updateReserveOpenList({ places }: Infer<typeof ReserveOpenMessage>): void {
    this.reserveOpenPlaceList = places
    this.event(EventType.HeroList_Reserve_Update)
  }

  updateLinkInfo(): void {
    this.checkLinkRed()
    this.event(EventType.HeroList_Link_Update)
  }

  fashionActiveUpdate(): void {
    this.event(EventType.Role_Fashion_Update)
  }

  setSortSelect(key: number): void {
    this.sortSelectIndex = key
  }

  getHeroItemInfo(templateId: number): HeroItemInfo | null {
    return this.heroList.get(templateId) ?? null
  }

  getHeroInfoMap(): Map<number, HeroItemInfo> {
    return this.heroList
  }

  getHeroCount(): number {
    return this.heroList.size
  }

  getBattleHeroMapByType(type: number = UpBattleType.MainLine): Map<number, number> {
    return getOrMake(this.battleTeam, type, () => new Map())
  }

  /** The heroes of a line-up in the order of their places. */
  getBattleHeroIds(type?: number): number[] {
    const team = this.getBattleHeroMapByType(type)
    return PLACES.map(place => team.get(place) ?? 0).filter(id => id > 0)
  }

  getNextFreeHeroBattlePlace(type?: number): number {
    const team = this.getBattleHeroMapByType(type)
    const isOpen = (place: number) => place <= FIGHTING_PLACES || this.reserveOpenPlaceList.includes(place)
    return PLACES.find(place => !team.get(place) && isOpen(place)) ?? 0
  }

  getHeroBattlePlaceByTempId(templateId: number, type?: number): number {
    const team = this.getBattleHeroMapByType(type)
    return PLACES.find(place => team.get(place) === templateId) ?? 0
  }

  getHeroBattleCount(type?: number): number {
    return this.getBattleHeroIds(type).length
  }

  getCombatByBattleType(type?: number): number {
    return this.getBattleHeroIds(type).reduce((sum, id) => sum + (this.getHeroItemInfo(id)?.getCombat() ?? 0), 0)
  }

  getBattleElfList(type: number = UpBattleType.MainLine): number[] {
    return this.battleElfTeam.get(type) ?? []
  }

  /** Order of the hero bag: heroes that can be composed, then those that can act, then the others, then incomplete fragments. */
  bagHeroSortFunc(a: HeroItemInfo, b: HeroItemInfo): number {
    const first = dataHub.heroInfoList.sortSelectIndex
    return (
      rank(b) - rank(a) ||
      Number(b.isZhan) - Number(a.isZhan) ||
      sortKeys[first](b) - sortKeys[first](a) ||
      sortKeys.reduce((order, key) => order || key(b) - key(a), 0) ||
      b.templateId - a.templateId
    )
  }

  checkHeroBagPanelRedDotFlag(): void {
    this.heroBagPanelRedDotFlag = configHub.roleTemplateList.getBagList().some(id => {
      const hero = this.getHeroItemInfo(id)
      if (hero) return hero.canStarUp()
      const role = configHub.roleTemplateList.getInfo(id)
      const have = role ? dataHub.itemInfoList.getItemCount(role.itemId) : 0
      return have > 0 && have >= role!.composeNum
    })
    this.event(EventType.HeroBag_RedDot_Update)
  }

  /** The hero by whose values a link hero goes. */
  getPartner(linkHeroId: number): HeroItemInfo | null {
    return this.getHeroItemInfo(this.linkDataList.get(linkHeroId) ?? 0)
  }

  /** The link hero that goes by this hero's values. */
  getLinkHeroId(partnerId: number): number | null {
    for (const [linkHeroId, id] of this.linkDataList) if (id === partnerId) return linkHeroId
    return null
  }

  checkHeroUpgradeRedDot(): void {
    this._heroUpgradeRedDotMap.clear()
    for (const id of this.getBattleHeroIds()) this._heroUpgradeRedDotMap.set(id, this.isShowHeroUpgradeRedDot(id))
    this.event(EventType.HeroUpgrade_RedDot)
  }

  isShowHeroUpgradeRedDot(templateId: number): boolean {
    const hero = this.getHeroItemInfo(templateId)
    if (!hero || hero.isLinkHero() || dataHub.selfPlayerInfo.getIsAwaken()) return false
    const { level } = hero
    const stage = configHub.stageTemplateList.getHeroTemp(hero.stage)
    if (!stage) return false
    if (level === stage.maxLevel) return this.canUpStageHero(templateId)
    return callsForLevels(configHub.heroLevelTeamplateList, level, Math.min(stage.maxLevel, dataHub.selfPlayerInfo.userLevel))
  }

  getHeroUpgradeRedDot(templateId: number): boolean {
    return this._heroUpgradeRedDotMap.get(templateId) ?? this.isShowHeroUpgradeRedDot(templateId)
  }

  getHeroUpgradeTotalRedDot(): boolean {
    return holdsTrue(this._heroUpgradeRedDotMap)
  }

  canUpStageHero(templateId: number): boolean {
    const hero = this.getHeroItemInfo(templateId)
    const { selfPlayerInfo } = dataHub
    if (!hero || selfPlayerInfo.getIsAwaken()) return false
    const { stageTemplateList } = configHub
    const stage = stageTemplateList.getHeroTemp(hero.stage)
    return (
      stage !== null &&
      hero.level === stage.maxLevel &&
      canHeroStageUp(hero.stage, selfPlayerInfo.userStage) &&
      selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.StageStone, stage.needStageStone)
    )
  }

  canUpStarHero(templateId: number, universal = false): boolean {
    return this.getHeroItemInfo(templateId)?.canStarUp(universal) ?? false
  }

  /** 1 while more heroes could join the main line-up. */
  getUpBattleRed(): number {
    const inTeam = this.getHeroBattleCount()
    if (inTeam >= FIGHTING_PLACES + this.reserveOpenPlaceList.length) return 0
    let heroes = 0
    for (const hero of this.heroList.values()) if (!hero.isFragment && ++heroes > inTeam) return 1
    return 0
  }

  /** Skins that lie in the bag and could be activated. */
  checkRedDotHeroFashion(): void {
    this._heroFashionList.clear()
    for (const { template } of dataHub.itemInfoList.getItemList(configHub.itemtemplateList.BAG_TYPE_Gift)) {
      if (!template || !ItemStateType.isHeroFashion(template.category_id)) continue
      const { heroId, skinId } = template.heroSkin
      if (this.fashionActiveList.includes(skinId)) continue
      getOrMake(this._heroFashionList, heroId, () => []).push(skinId)
    }
    this.event(EventType.HeroItemInfo_Skin_Add)
  }

  /** Whether one hero, or any hero, has a skin that can be activated. */
  getHeroSkinRed(templateId?: number): boolean {
    if (templateId !== undefined) return this.heroList.has(templateId) && this._heroFashionList.has(templateId)
    return [...this._heroFashionList.keys()].some(id => this.heroList.has(id))
  }

  getHeroFashionList(templateId: number): number[] | null {
    return this._heroFashionList.get(templateId) ?? null
  }

  checkHeroStarPatternRedDot(): void {
    this._heroStarPatternRedDotMap.clear()
    if (isSystemOpen(PanelId.starPatternEquipMainPanel))
      for (const id of this.getBattleHeroIds()) this._heroStarPatternRedDotMap.set(id, this.isShowStarPatternDot(id))
    this.event(EventType.HeroStarPattern_RedDot)
  }

  /** An open slot is empty and a pattern is free that the hero may wear. */
  isShowStarPatternDot(templateId: number): boolean {
    const hero = this.getHeroItemInfo(templateId)
    if (!hero) return false
    return hero.getEmptyStarPatternPlaces().length > 0 && this.getFreeStarPatterns(hero).length > 0
  }

  /** The owned patterns that are below their wearer limit and of whose group the hero wears none. */
  getFreeStarPatterns(hero: HeroItemInfo) {
    return [...dataHub.starPatternInfo.getStarPatternInfoMap().values()].filter(pattern => {
      const row = pattern.starLevel > 0 ? pattern.getTemp() : null
      if (!row || row.dress_total <= this.getStarPatternWearCountByType(pattern.starType)) return false
      return hero.getStarPatterSameGroupPlace(row.group)[0] === 0
    })
  }

  getAllHeroStarPatternRed(): boolean {
    return holdsTrue(this._heroStarPatternRedDotMap)
  }

  getStarPatternRedByHeroId(templateId: number): boolean {
    return this._heroStarPatternRedDotMap.get(templateId) ?? false
  }

  getStarPatternWearCountByType(type: number): number {
    return this.getStarPatternWearHeroInfoList(type).length
  }

  getStarPatternWearHeroInfoList(type: number): HeroItemInfo[] {
    return [...this.heroList.values()].filter(hero => hero.getStarPatterPlaceByType(type) > 0)
  }

  /** Lights the dot while a link hero has no partner. */
  checkLinkRed(): void {
    const waits =
      isSystemOpen(PanelId.heroLinkPanel) &&
      [...this.heroList.values()].some(hero => hero.isLinkHero() && !this.linkDataList.has(hero.templateId))
    managerHub.redDotManager.show(RedDot.heroLink, waits)
  }

  /** Whether enough heroes have the level for the leader's awakening; with `count`, how many have it. */
  getIsCanAwaken(): boolean
  getIsCanAwaken(count: true): number
  getIsCanAwaken(count = false): boolean | number {
    const ready = [...this.heroList.values()].filter(hero => hero.level >= AWAKENING_LEVEL).length
    return count ? ready : ready >= AWAKENING_HEROES
  }

  clear(): void {
    for (const list of [this.heroList, this.battleTeam, this.battleElfTeam, this.linkDataList]) list.clear()
    for (const dots of [this._heroUpgradeRedDotMap, this._heroStarPatternRedDotMap, this._heroFashionList]) dots.clear()
    this.reserveOpenPlaceList = []
    this.fashionActiveList = []
    this.heroBagPanelRedDotFlag = false
    this.sortSelectIndex = 1
    this.awaitsLineUp = false
    // The first line-up after the next log-in builds the stage anew.
    this.openHeroBattleSelectPanelState = LineUpScreen.closed
  }

  private markMainLine(team: Map<number, number>, places: readonly number[]): void {
    for (const id of places) if (id > 0) this.getHeroItemInfo(id)?.setShowZhan(true)
    for (const id of team.values()) if (id > 0 && !places.includes(id)) this.getHeroItemInfo(id)?.setShowZhan(false)
  }
}

const sortKeys: readonly ((hero: HeroItemInfo) => number)[] = [
  hero => hero.getCombat(),
  hero => hero.getLevel(),
  hero => hero.getQuality(),
  hero => hero.getStarCount(),
]

function rank(hero: HeroItemInfo): number {
  if (hero.isFragment) return hero.fragmentCanCompose() ? 3 : 0
  return hero.canStarUp() || dataHub.gemInfoList.getHeroRedDot(hero.templateId) ? 2 : 1
}
