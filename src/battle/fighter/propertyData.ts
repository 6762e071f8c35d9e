import { valuesOf } from '#config/battle/effectValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId } from '#config/properties/propertyId.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { clamp } from '#core/math/geometry'
import { configHub } from '#hubs'
import { WALK_SPEED } from '../movement/walkObjInfo'
import { exactShare } from '../shares'
import { PropertyFields } from './propertyFields'
import { PROPERTY_COUNT, PropertyLayer, PropertyTotals } from './propertyTotals'
import type { RoleInfo } from './roleInfo'

/** A code with its values. A code below 100 is a property id; any other entry is special data, read by the rule of its code. */
export type EffectEntry = readonly number[]

const FIRST_EFFECT_CODE = 100
const FIELDS = Object.keys(new PropertyFields()) as (keyof PropertyFields)[]
const FIELD_IDS = FIELDS.map(name => PropertyId[name])
const NO_ITEMS: readonly PropertyItem[] = []

/** Entries that are also kept under a name, since rules ask for them in every tick. */
const REMEMBERED = {
  [S.skill_effect_follow_property]: 'followProperty',
  [S.skill_effect_need_anger_in_first]: 'useUntiSkillNeedAnger',
  [S.skill_effect_add_buff_by_stagnant]: 'addBuffByStagnant',
  [S.skill_effect_relive_property]: 'isPhoenixRelive',
  [S.skill_effect_add_buff_by_backtime]: 'addBuffByBackTime',
} as const

const isSameEntry = (a: EffectEntry, b: EffectEntry) => a.length === b.length && a.every((value, i) => value === b[i])

/** The properties of one fighter: its base list, lasting changes, and changes for one skill use or one hit. */
export class PropertyData extends PropertyFields {
  /** The factor on action times; below 1 is faster. */
  rapidPercent = 1
  baseAttack = 0
  baseDefence = 0
  baseHp = 0
  /** Sums of the positive values that buffs added. */
  gainAttack = 0
  gainDefence = 0
  followProperty: EffectEntry | null = null
  useUntiSkillNeedAnger: EffectEntry | null = null
  addBuffByStagnant: EffectEntry | null = null
  isPhoenixRelive: EffectEntry | null = null
  addBuffByBackTime: EffectEntry | null = null
  reduceAngerAddTimes: number | null = null

  private _baseTotalList = NO_ITEMS
  private isLoaded = false
  private readonly totals = new PropertyTotals()
  /** The raw total from which each field was last set. */
  private readonly _totalList = new Float64Array(PROPERTY_COUNT)
  /** The changes for one hit. */
  private readonly _realTimeNormal = new PropertyLayer()
  /** The changes for one skill use. */
  private readonly _realSkillNormal = new PropertyLayer()
  /** Its lists are replaced, never changed, so that a rule can walk one while buffs come and go. */
  private readonly _specialData = new Map<number, readonly EffectEntry[]>()
  private readonly _realTimeSpecial = new Map<number, EffectEntry[]>()

  constructor(readonly role: RoleInfo) {
    super()
  }

  setData(list: readonly PropertyItem[]): void {
    this._baseTotalList = list
    this.isLoaded = true
    this.totals.load(list)
    this.updateData()
    // The leader is loaded again at a new level, while its buffs last.
    const { values } = this.totals.base
    this.baseAttack = Math.max(values[PropertyId.attack], 0)
    this.baseDefence = values[PropertyId.defence]
    this.baseHp = values[PropertyId.hp]
  }

  /** Adds lasting entries, or takes them back. A dead fighter takes nothing. What buffs add is a gain: see `gainAttack`. */
  processBuffOrSkillData(entries: readonly EffectEntry[] | null | undefined, isRemove = false, isGain = false): void {
    if (!entries || this.role.getIsDead()) return
    let hasChanged = false
    for (const entry of entries) {
      const code = entry[0]
      if (code < FIRST_EFFECT_CODE) {
        this.updateDynamicList(code, entry[1] ?? 0, isRemove, isGain)
        hasChanged = true
      } else if (code >= FIRST_EFFECT_CODE) {
        this.fileSpecial(entry, isRemove, isGain)
        if (code !== S.skill_effect_add_attack_by_hp) continue
        const { rate } = valuesOf<typeof S.skill_effect_add_attack_by_hp>(entry)
        this.updateDynamicList(PropertyId.attack, exactShare(this.baseHp, rate), isRemove, isGain)
        hasChanged = true
      }
    }
    if (hasChanged && this.isLoaded) this.updateData()
  }

  // `processBuffOrSkillData` with its flags.

  takeBackEntries(entries: readonly EffectEntry[] | null): void {
    this.processBuffOrSkillData(entries, true)
  }

  addBuffEntries(entries: readonly EffectEntry[]): void {
    this.processBuffOrSkillData(entries, false, true)
  }

  takeBackBuffEntries(entries: readonly EffectEntry[]): void {
    this.processBuffOrSkillData(entries, true, true)
  }

  /** The entries of a code; with `withMomentary` those of the running skill use come first. */
  getSpecialData(code: number, withMomentary = false): readonly EffectEntry[] | null {
    const lasting = this._specialData.get(code) ?? null
    const momentary = withMomentary ? this._realTimeSpecial.get(code) : undefined
    if (!momentary) return lasting
    return lasting ? [...momentary, ...lasting] : momentary
  }

  /** Notes a change for one hit or one skill use. A property counts from the next `updateRealTimeList`. */
  setRealTimeProperty(entry: EffectEntry, isPerHit = false): void {
    const [code, value] = entry
    if (code >= FIRST_EFFECT_CODE) {
      const list = this._realTimeSpecial.get(code)
      if (list) list.push(entry)
      else this._realTimeSpecial.set(code, [entry])
    } else if (value) (isPerHit ? this._realTimeNormal : this._realSkillNormal).add(code, value)
  }

  addForHit(entry: EffectEntry): void {
    this.setRealTimeProperty(entry, true)
  }

  updateRealTimeList(): void {
    if (!this._realTimeNormal.isEmpty || !this._realSkillNormal.isEmpty) this.foldRealTime()
  }

  /** Drops the changes for one hit. */
  clearRealNormalList(): void {
    if (this._realTimeNormal.isEmpty) return
    this._realTimeNormal.clear()
    this.foldRealTime()
  }

  /** Drops the changes for one hit and those for one skill use. */
  clearRealTimeProperty(): void {
    if (this._realTimeSpecial.size > 0) this._realTimeSpecial.clear()
    if (this._realTimeNormal.isEmpty && this._realSkillNormal.isEmpty) return
    this._realTimeNormal.clear()
    this._realSkillNormal.clear()
    this.foldRealTime()
  }

  // What the next three setters set lasts until any property changes.

  updateRapid(rapid: number): void {
    this.rapid = rapid
    this.rapidPercent = 1 / (1 + rapid / 150)
    this._totalList[PropertyId.rapid] = Number.NaN
  }

  updateMagicSpeed(fraction: number): void {
    this.magicSpeed = fraction
    this._totalList[PropertyId.magicSpeed] = Number.NaN
  }

  updateAttackSpeed(fraction: number): void {
    this.attackSpeed = fraction
    this._totalList[PropertyId.attackSpeed] = Number.NaN
  }

  inSceneCompleteUpdateSpeed(): void {
    this.role.updateSpeed(clamp(WALK_SPEED * (1 + this.speedRate), 0.1, 4))
  }

  getBaseTotalList(): readonly PropertyItem[] {
    return this._baseTotalList
  }

  getFightPropertyList(): readonly PropertyItem[] {
    return this._baseTotalList
  }

  getBasePropertyById(id: number): PropertyItem | null {
    return PropertyType._getInfoFromList(this._baseTotalList, id)
  }

  /** A new list with the raw totals. */
  getTotalList(): PropertyItem[] {
    const { totals } = this
    return FIELD_IDS.filter(id => totals.has(id)).map(id => PropertyType.createPropertyItem(id, totals.total(id)))
  }

  /** A new list with the lasting changes. */
  getDynamicList(): PropertyItem[] {
    const { values, isPresent } = this.totals._dynamicList
    return [...values].flatMap((value, id) => (isPresent[id] ? [PropertyType.createPropertyItem(id, value)] : []))
  }

  reset(): void {
    for (const name of FIELDS) this[name] = 0
    for (const name of Object.values(REMEMBERED)) this[name] = null
    this.reduceAngerAddTimes = null
    this.baseAttack = this.baseDefence = this.baseHp = this.gainAttack = this.gainDefence = 0
    this._baseTotalList = NO_ITEMS
    this.isLoaded = false
    this.totals.clear()
    this._totalList.fill(0)
    this._realTimeNormal.clear()
    this._realSkillNormal.clear()
    this._specialData.clear()
    this._realTimeSpecial.clear()
  }

  /** Taking back a value of a property that has no changes yet adds the value instead. */
  private updateDynamicList(id: number, value: number, isRemove: boolean, isGain: boolean): void {
    const dynamic = this.totals._dynamicList
    dynamic.add(id, isRemove && dynamic.isPresent[id] ? -value : value)
    if (!isGain || value <= 0) return
    const change = isRemove ? -value : value
    if (id === PropertyId.attack) this.gainAttack = Math.max(this.gainAttack + change, 0)
    if (id === PropertyId.defence) this.gainDefence = Math.max(this.gainDefence + change, 0)
  }

  private fileSpecial(entry: EffectEntry, isRemove: boolean, isGain: boolean): void {
    const code = entry[0]
    const held = this._specialData.get(code) ?? []
    const index = isRemove ? held.findLastIndex(other => isSameEntry(other, entry)) : -1
    const list = isRemove ? held.filter((_, i) => i !== index) : [...held, entry]
    if (list.length > 0) this._specialData.set(code, list)
    else this._specialData.delete(code)

    if (code in REMEMBERED) this[REMEMBERED[code as keyof typeof REMEMBERED]] = isRemove ? null : entry
    if (code === S.skill_effect_need_anger_in_first && isGain) this.role.useUltimateSkillTimes = 0
    if (code === S.skill_effect_sub_anger_by_skill_times)
      this.reduceAngerAddTimes = isRemove ? null : valuesOf<typeof code>(entry).growth
  }

  private foldRealTime(): void {
    if (!this.isLoaded) return
    const realTime = this.totals._realTimeList
    realTime.clear()
    realTime.addLayer(this._realSkillNormal)
    realTime.addLayer(this._realTimeNormal)
    this.updateData()
  }

  /** Sets the fields whose totals have changed. */
  private caculateTotalList(): void {
    const { totals, _totalList } = this
    for (let i = 0; i < FIELD_IDS.length; i++) {
      const id = FIELD_IDS[i]
      const total = totals.total(id)
      if (total === _totalList[id]) continue
      _totalList[id] = total
      this[FIELDS[i]] = configHub.propertyTemplateList.getInfo(id)?.getTrueValue(total) ?? total
    }
  }

  private updateData(): void {
    const { role, speedRate, rapid, attackSpeed, magicSpeed } = this
    this.caculateTotalList()
    this.attack = Math.max(this.attack, 0)
    this.rapid = clamp(this.rapid, -100, 300)
    this.rapidPercent = 1 / (1 + this.rapid / 150)
    const walksAnew = this.speedRate !== speedRate
    if (walksAnew) this.inSceneCompleteUpdateSpeed()
    if (walksAnew || this.rapid !== rapid || this.attackSpeed !== attackSpeed || this.magicSpeed !== magicSpeed) {
      role.sceneInfo.observer.speedsChanged(role)
    }
    role.followTotalHp(this.hp)
  }
}
