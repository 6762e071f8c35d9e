import { ConditionType } from '#config/defines/conditionType.table'
import { EventType } from '#config/eventType.table'
import { ItemStateType } from '#config/items/itemStateType'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { platform } from '#core/platform'
import { clearFields } from '#core/record'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { RechargeInfoMessage } from '#net/messages'
import { callsForLevels, canLeaderStageUp } from './levelRules'
import { MoneyInfo } from './moneyInfo'

const DEFAULT_HORSE = 7001
const DEFAULT_MOUNT_FIGURE = 7102

interface PowerPopup {
  /** The power before a rise that still waits to be shown: the next one includes it. */
  readonly waitsFrom: number | null
  dispose(): void
}

/** The player, as the server last described him. */
export class SelfPlayerInfo extends EventDispatcherBase {
  readonly moneyInfo = new MoneyInfo()

  // Undefined until the server has spoken; `createRoleTime` tells whether a character is in the game at all.
  userId?: number
  serverId?: number
  serverName?: string
  createRoleTime?: number
  createRoleDay?: number
  awakenStageCount?: number

  nick = ''
  ipPlaceName = ''
  headId = 0
  headKuang = 0
  /** 1 male, 2 female. */
  userSex = 1
  userLevel = 1
  userStage = 0
  fight = 0
  /** Highest main-line gate passed. */
  currentGateId = -1
  /** The waves of the next gate. */
  nextGateTempList: ReturnType<typeof configHub.gateTemplateList.getList> = null
  passGuideType: number[] = []
  isInternalPlayer = false
  /** Recharge sums in hundredths of the currency unit. */
  todayRechargeCount = 0
  AllRechargeCount = 0
  realRecharge = 0
  showAwakenRed = false
  createRoleGiftState = -1
  leaderPropertys = new Map<number, number>()

  // Worn looks and their figures for the player's sex.
  userHorse = DEFAULT_HORSE
  roleShapeId = 0
  roleWingId = 0
  roleBulletId = 0
  roleShapeFigureId = 0
  roleWingFigureId = 0
  roleBulletFigureId = 0
  mountFigureId = 0

  /** Makes the popup of a risen fight power; set by the screen, absent without one. */
  createFightNum: ((base: number, added: number) => PowerPopup) | null = null

  private vipLv = -1
  private vipExp = 0
  private levelRedDot = false
  private levelTemp: ReturnType<typeof configHub.leadLevelTeamplateList.getInfo> | null = null
  private fightNum: PowerPopup | null = null
  private replaySpeedCap = 0

  updateLevelStage(level: number, stage: number): void {
    this.userLevel = level
    this.userStage = stage
    if (this.levelTemp?.id !== level) this.levelTemp = configHub.leadLevelTeamplateList.getInfo(level)
    this.event(EventType.Player_Level_Update)
    this.checkLevelRedDot()
  }

  setUserSex(sex: number): void {
    this.userSex = sex
    this.updateRoleShapeFigureId()
  }

  setRoleShapeId(id: number): void {
    this.roleShapeId = id
    this.updateRoleShapeFigureId()
  }

  setRoleWingId(id: number): void {
    this.roleWingId = id
    this.updateRoleWingFigureId()
  }

  setRoleBulletId(id: number): void {
    this.roleBulletId = id
    this.updateRoleBulletFigureId()
  }

  setMountId(id: number): void {
    this.userHorse = id
    this.updateMountFigureId()
  }

  updateRoleShapeFigureId(): void {
    this.updateFigure('roleShapeFigureId', this.roleShapeId)
  }

  updateRoleWingFigureId(): void {
    this.updateFigure('roleWingFigureId', this.roleWingId)
  }

  updateRoleBulletFigureId(): void {
    this.updateFigure('roleBulletFigureId', this.roleBulletId)
  }

  updateMountFigureId(): void {
    this.updateFigure('mountFigureId', this.userHorse, DEFAULT_MOUNT_FIGURE)
  }

  updateInternalPlayer(flag: number): void {
    this.isInternalPlayer = flag > 0
  }

  setVipLv(level: number, exp: number): void {
    this.vipLv = level
    this.vipExp = exp
    this.event(EventType.Vip_Info_Update)
    dataHub.vipInfo.setAllViewFlag(false)
  }

  getVipLv(): number {
    return this.vipLv
  }

  getVipExp(): number {
    return this.vipExp
  }

  rechargeInfo({ today, total, real }: Infer<typeof RechargeInfoMessage>): void {
    this.todayRechargeCount = today
    this.AllRechargeCount = total
    this.realRecharge = real
    managerHub.log('今日充值:', today, '总充值:', total, '真实充值:', real)
    this.event(EventType.selfPlayerInfo_AllRecharge_Info)
  }

  selfPlayerInfoUpdate(): void {
    this.event(EventType.Player_Info_Update)
  }

  sendFightUp(oldFight: number, newFight: number): void {
    // The power may have fallen below `waitsFrom` since.
    const from = Math.min(this.fightNum?.waitsFrom ?? oldFight, oldFight)
    this.fightNum?.dispose()
    this.fightNum = this.createFightNum?.(from, newFight - from) ?? null
    this.event(EventType.Player_Fight_Up)
  }

  /** What the leader's level gives the leader. */
  getLeaderPropertys() {
    return this.levelTemp?.getLeadPropertys() ?? []
  }

  /** The leader's role template. */
  getRoleId(): number {
    return configHub.conditionTemplateList.getValueList(ConditionType.LeaderData)[this.userSex - 1]
  }

  getIsAwaken(): boolean {
    return (this.awakenStageCount ?? 0) > 0
  }

  getIsShowReserver(): boolean {
    return this.getIsAwaken()
  }

  checkAwakenRedDot(flag: boolean): void {
    this.showAwakenRed = flag
    this.event(EventType.Awaken_Red_Update)
  }

  updateCreateRoleGiftState(state: number): void {
    this.createRoleGiftState = state
    this.event(EventType.Create_Role_Gift_State)
    managerHub.redDotManager.changePopCount(RedDot.roleCreateGift, 1)
  }

  isShowCreateRoleGiftIcon(): boolean {
    const open = configHub.systemOpenTemplateList.getTmpByPanelId(PanelId.createRoleGift)
    return this.createRoleGiftState === 0 && this.currentGateId >= (open?.open_gate ?? 0)
  }

  updateLeaderProperty(): void {
    this.event(EventType.Leader_Property_Update)
  }

  updateGate(gateId: number): void {
    this.capReplaySpeed(gateId)
    const oldGate = this.currentGateId
    this.currentGateId = gateId
    this.nextGateTempList = configHub.gateTemplateList.getListAfter(gateId)
    managerHub.newlyGuideManager.doCheckGateSuccess()
    const giftGate = configHub.conditionTemplateList.getValueNumber(ConditionType.Create_Role_Gift_Show)
    if (oldGate === giftGate - 1 && gateId === giftGate && this.createRoleGiftState === 0)
      managerHub.uiManager.popUp(PanelId.createRoleGift)
    this.reGateEvent()
  }

  reGateEvent(restart = false): void {
    this.event(EventType.Gate_Update, restart)
  }

  updateGateWave(wave: number, copper: number): void {
    this.event(EventType.Gate_Wave_Update, [wave, copper])
  }

  resetBattle(): void {
    managerHub.moduleControllers.gateSceneController?.gateController?.startInitByChapter()
  }

  /** Takes the server's answer to a won chapter. */
  gatePassRes(result: number): void {
    if (result === 1) this.updateGate(this.currentGateId + 1)
    const scene = managerHub.moduleControllers.gateSceneController
    if (!scene) return
    const { gateController } = scene
    const pause = 1000 / dataHub.battleSpeed[scene.type]
    const { uiManager } = managerHub
    if (result === 1) platform.timer.once(pause, gateController, gateController.doNextGate)
    else if (!uiManager.getCurrentPanel() && uiManager.getCurMainView()?.panelInfo.panelId === PanelId.fightPanel)
      platform.timer.once(pause, gateController, gateController.showFailPanel, [text(SharedText.challengeLost)])
    else platform.timer.once(2 * pause, gateController, gateController.reCurGate)
  }

  /** Whether the leader can rise: a stage at its level cap, else ten levels at once. */
  checkLevelRedDot(): void {
    this.levelRedDot = this.canRise()
    this.event(EventType.Player_Level_RedDot)
  }

  getLevelRedDot(): boolean {
    return this.levelRedDot
  }

  clear(): void {
    this.fightNum?.dispose()
    this.moneyInfo.clearAllData()
    clearFields(this)
  }

  private updateFigure(
    field: 'roleShapeFigureId' | 'roleWingFigureId' | 'roleBulletFigureId' | 'mountFigureId',
    shapeId: number,
    none = 0,
  ): void {
    const shape = configHub.roleShapeTemplateList.getTemp(shapeId)
    if (!shape) {
      this[field] = none
      return
    }
    const figure = shape.getShowFigureId(this.userSex)
    if (figure === this[field]) return
    this[field] = figure
    this.event(EventType.SelfPlayerShape_Update)
  }

  private capReplaySpeed(gateId: number): void {
    const cap = configHub.conditionTemplateList.getVideoBattleMaxSpeed(gateId)
    if (cap === this.replaySpeedCap) return
    this.replaySpeedCap = cap
    dataHub.updateBattleSpeed(2, cap)
  }

  private canRise(): boolean {
    const { leadLevelTeamplateList, stageTemplateList } = configHub
    const { PayType } = ItemStateType
    const { userLevel, userStage, moneyInfo } = this
    const stage = stageTemplateList.getLeadTemp(userStage)
    if (!stage) return false
    // The next awakening has a dot of its own.
    if (userLevel === stage.maxLevel)
      return canLeaderStageUp() && moneyInfo.checkMoneyEnough(PayType.StageStone, stage.needStageStone)
    return callsForLevels(leadLevelTeamplateList, userLevel, stage.maxLevel)
  }
}
