/*
 * Holds the device's settings and the player's looks, and passes results from the server on as
 * events. Settings are loaded from storage on first use and written back as one string. Looks
 * arrive in lists and through wearing one, and are kept by id over all kinds. Panels read the
 * state here and listen for the events, which are sent after the state has changed. The idle timer
 * for the lock screen is owned here and reads its delay from the settings.
 */
import { EventType } from '#config/eventType.table'
import { ItemStateType } from '#config/items/itemStateType'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { EcoTimer } from './ecoTimer'
import { SettingType } from './settingType'

/** Kinds of looks that can gain stars. */
const STARRED: readonly number[] = [ShapeType.shape, ShapeType.wing, ShapeType.bullet, ShapeType.mount]
const UNKNOWN = -1

interface LookState {
  id: number
  /** 0 = owned permanently, above = owned until that server time in seconds. */
  state: number
  stars: number
}

/** The device's settings, and the looks that the player owns. */
export class SettingInfo extends EventDispatcherBase {
  /** 0 = the next rename is free. */
  renameState: number | null = 0
  /** Set when the player changes the server during the game. */
  isInstallOpen: true | null = null
  /**
   * Null until the first access through loaded, which is different from an empty map for a device
   * with nothing stored.
   */
  private settings: Map<number, number> | null = null
  private readonly headStates = new Map<number, number>()
  private readonly stars = new Map<number, number>()
  private headRedDot = false
  private headKuangRedDot = false
  /**
   * The timer gets a function instead of a value, so it sees a changed choice at its next look.
   */
  private readonly eco = new EcoTimer(() => this.getSetting(SettingType.Type_Efficiency))

  // Settings

  getSetting(id: number): number {
    // The stored value wins, then the default, then 1. The ?? operator matters, since a stored 0
    // means off and must not fall through.
    return this.loaded.get(id) ?? SettingType.getDefaultSetting().get(id) ?? 1
  }

  setSettng(id: number, value: number, noSave = false): void {
    // An unchanged value causes no volume call, no write and no restart of the timer. Setting a
    // value equal to its default therefore stores nothing.
    if (this.getSetting(id) === value) return
    if (id === SettingType.Type_PlayBgm) managerHub.audioManager.setMusicVolume(value)
    if (id === SettingType.Type_PlaySound) managerHub.audioManager.setSoundVolume(value)
    this.loaded.set(id, value)
    if (!noSave) this.saveSetting()
    // Has to follow the write to the map, because the timer reads the new delay from there: it
    // starts for a delay above 0 and stops for 0.
    if (id === SettingType.Type_Efficiency) this.startEcoTick()
  }

  /**
   * Writes the whole map, for example 1,1|2,0, so values set earlier with noSave go along with the
   * next save.
   */
  saveSetting(): void {
    if (!this.settings) return
    const text = Array.from(this.settings, pair => pair.join(',')).join('|')
    managerHub.sdkApi.writeKV(SettingType.SaveKey_Setting, text)
  }

  initSettingData(): void {
    const stored = managerHub.sdkApi.readKV(SettingType.SaveKey_Setting)
    this.settings = new Map()
    for (const pair of stored ? stored.split('|') : []) {
      const [id, value] = pair.split(',').map(Number)
      // Skips broken pairs instead of storing NaN: the text x gives NaN and undefined.
      if (Number.isFinite(id) && Number.isFinite(value)) this.settings.set(id, value)
    }
  }

  private get loaded(): Map<number, number> {
    if (!this.settings) this.initSettingData()
    return this.settings!
  }

  // Looks

  updateHeadState(kind: number, entries: readonly LookState[]): void {
    for (const { id, state, stars } of entries) {
      // Adds to what is known or overwrites it; looks absent from the list keep their entries.
      this.headStates.set(id, state)
      if (STARRED.includes(kind)) this.stars.set(id, stars)
    }
    this.event(EventType.Player_UpdateHeadState, kind)
  }

  /** Called when the player wears another look. */
  updateHeadId(kind: number, id: number, state: number): void {
    const player = dataHub.selfPlayerInfo
    if (kind === ShapeType.head) player.headId = id
    else if (kind === ShapeType.headKuang) player.headKuang = id
    else if (kind === ShapeType.shape) player.setRoleShapeId(id)
    else if (kind === ShapeType.wing) player.setRoleWingId(id)
    else if (kind === ShapeType.bullet) player.setRoleBulletId(id)
    else if (kind === ShapeType.mount) player.setMountId(id)
    // Wearing a look proves that it is owned, so an unlisted one is recorded. A listed one keeps
    // its state, whatever state comes with this call.
    if (!this.headStates.has(id)) {
      this.headStates.set(id, state)
      this.event(EventType.Player_UpdateHeadState, kind)
    }
    // Comes after the ownership event, so its listeners already find the look in headStates.
    this.event(EventType.Player_UpdateHead, kind)
    player.selfPlayerInfoUpdate()
  }

  /** Returns -1 for a look that the player has never owned. */
  getHeadState(id: number): number {
    return this.headStates.get(id) ?? UNKNOWN
  }

  getRoleShapeStarNum(id: number): number {
    return this.stars.get(id) ?? 0
  }

  /** Whether the bag holds the items to activate a look. For a hero's skin the player must also own the hero. */
  canHeadActive(id: number): boolean {
    if (this.headStates.has(id)) return false
    // An unknown look or one without a needed item gives an empty list, and the check below then
    // returns false.
    const [itemId, count] = configHub.roleShapeTemplateList.getTemp(id)?.getNeedItemInfo() ?? []
    const item = itemId ? configHub.itemtemplateList.getTemp(itemId) : null
    if (!item || count === undefined) return false
    const isOfSkin = ItemStateType.isHeroFashion(item.category_id)
    if (isOfSkin && !dataHub.heroInfoList.getHeroItemInfo(item.heroSkin.heroId)) return false
    return dataHub.itemInfoList.getItemCount(item.id) >= count
  }

  /**
   * Computes both dots afresh; the getters below return the result of the last call and do not
   * follow changes in the bag by themselves.
   */
  checkHeadRedDot(): void {
    const someActive = (kind: number) => !!configHub.roleShapeTemplateList.getList(kind).some(({ id }) => this.canHeadActive(id))
    this.headRedDot = someActive(ShapeType.head)
    this.headKuangRedDot = someActive(ShapeType.headKuang)
    this.event(EventType.Head_RedDot_Update)
  }

  /**
   * An arrow function in a field keeps its this, so it can be handed over as a plain callback.
   */
  getHeadRedDot = () => this.headRedDot
  getHeadKuangRedDot = () => this.headKuangRedDot

  // Called by the common message sender

  updateRenameFreeTimes(state: number): void {
    this.renameState = state
    this.event(EventType.Setting_RenameState)
  }

  receiveRenameResult(result: number, nick: string, sex: number): void {
    if (result !== 0) {
      // The new name and sex are stored before the event, so listeners read the new values. A
      // result of 0 leaves the old ones in place.
      dataHub.selfPlayerInfo.nick = nick
      dataHub.selfPlayerInfo.setUserSex(sex)
    }
    this.event(EventType.Setting_Rename, result)
  }

  onReceiveRedemptionCodeState(state: number): void {
    this.event(EventType.RedemptionCode_State, state)
  }

  addNewsTickerMsg(text: string): void {
    this.event(EventType.NewsTicker_AddMsg, text)
  }

  // The lock screen

  startEcoTick = () => this.eco.startEcoTick()
  stopEcoTick = () => this.eco.stopEcoTick()
  resetEcoTime = () => this.eco.resetEcoTime()
  getEcoTime = () => this.eco.getEcoTime()

  /** Keeps the settings, since they belong to the device. */
  clear(): void {
    // Null makes the next rename count as paid until the server reports a state again.
    this.renameState = this.isInstallOpen = null
    this.headStates.clear()
    this.stars.clear()
    this.headRedDot = this.headKuangRedDot = false
    this.stopEcoTick()
  }
}
