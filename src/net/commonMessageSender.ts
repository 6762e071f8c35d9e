import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { bootLog } from '#core/log'
import { strSplitToInt } from '#core/text/numberText'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { LookPlayerMessage } from '#features/profile/playerInfo/messages'
import { OtherPlayerInfo } from '#features/profile/playerInfo/otherPlayerInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { LineUpScreen, PLACES } from '#state/heroInfoList'
import { HeroInfoMessage } from '#state/messages'
import { UpBattleType } from '#state/upBattleType.table'
import { MessageSender } from './messageSender'
import * as M from './messages'

const HEARTBEAT = 5000
/** Unanswered heartbeats after which the connection counts as lost. */
const LOST = 3
/** Line-ups of battle types above this one stay on the client. */
const LAST_SERVER_TYPE = 200

/** What a gift code's state tells the player. */
const CODE_TEXTS = [
  SharedText.codeAccepted,
  SharedText.codeUnknown,
  SharedText.codeUsed,
  SharedText.codeExpired,
  SharedText.codeKindUsed,
]

type Award = { itemId: number; count: number }
const pairs = (awards: Award[]) => awards.map(({ itemId, count }) => [itemId, count])
const playerKey = () => `${dataHub.selfPlayerInfo.serverId}/${dataHub.selfPlayerInfo.userId}`

/** The account, and the core of the player's state. It is made before all other message senders. */
export class CommonMessageSender extends MessageSender {
  /** Server time of the last heartbeat, and how many went unanswered. */
  private heartbeatTime = 0
  private heartbeatCount = 0
  /** Server and id of the player whose won chapter was last reported. */
  private winner = ''

  constructor() {
    super()
    this.receiveAccount()
    this.receivePlayer()
    this.receiveMoney()
    this.receiveHeroes()
    this.receiveGates()
    this.receiveNotices()
  }

  // Account and heartbeat

  sendAccountLogin(): void {
    const { startInfo } = dataHub
    this.send(M.AccountLoginRequest, {
      serverId: startInfo.serverId,
      time: startInfo.time,
      userName: startInfo.userName,
      sign: startInfo.sign,
      agentId: configHub.gameConfig.agentId,
      isImei: startInfo.isImei,
      orderMD5Type: String(startInfo.orderMD5Type),
      deviceId: managerHub.sdkApi.getImei(),
      empty: '',
      deviceType: managerHub.sdkApi.getdeviceType(),
      inviteUser: startInfo.invite_user,
      inviteServer: startInfo.invite_server,
    })
    this.heartbeatTime = this.heartbeatCount = 0
    managerHub.tickManager.addTick(this.tick, this)
  }

  sendAccountHeartBeat(): void {
    this.send(M.AccountHeartBeatRequest)
  }

  sendOfflineSocketClose(): void {
    bootLog('关闭socket通知!')
    this.send(M.OfflineSocketCloseRequest)
  }

  stopHeartBeat(): void {
    this.heartbeatTime = this.heartbeatCount = 0
    managerHub.tickManager.removeTick(this.tick, this)
  }

  tick(): void {
    const now = dataHub.systemDateInfo.getSystemTime()
    if (now - this.heartbeatTime < HEARTBEAT) return
    this.heartbeatTime = now
    this.sendAccountHeartBeat()
    if (++this.heartbeatCount < LOST) return
    bootLog('3次未收到心跳，断开连接')
    dataHub.isAutoConnect = true
    this.stopHeartBeat()
    managerHub.socketManager.close()
    managerHub.moduleControllers.startController.connectSocket()
  }

  private receiveAccount(): void {
    this.receive(M.AccountLoginMessage, () => bootLog('登录返回'))
    this.receive(M.AccountHeartBeatMessage, () => {
      this.heartbeatCount = 0
    })
    this.receive(M.AccountDisconnectMessage, ({ loginOutType }) => {
      dataHub.loginOutType = loginOutType
      bootLog('服务器断开连接类型', loginOutType)
      this.stopHeartBeat()
      managerHub.moduleControllers.startController.disConnect()
    })
    this.receive(M.SystemDateMessage, ({ time }) =>
      dataHub.systemDateInfo.setSystemTime(time, managerHub.socketManager.messageAge),
    )
    this.receive(M.ServerTimeZoneMessage, ({ code }) => dataHub.systemDateInfo.setTimezone(code))
    this.receive(M.ClientLogPostMessage, () => managerHub.sdkApi.uploadLog())
    this.receive(M.InternalPlayerMessage, ({ internal }) => dataHub.selfPlayerInfo.updateInternalPlayer(internal))
    this.receive(M.ServerOpenDaysMessage, ({ openDay, roleDay }) => {
      const old = { createDay: dataHub.selfPlayerInfo.createRoleDay, oldOpenDay: dataHub.serverOpenDay }
      dataHub.serverOpenDay = openDay
      dataHub.selfPlayerInfo.createRoleDay = roleDay
      managerHub.gameDispatcher.event(EventType.PlayerInfo_Update_RoleDay, old)
      managerHub.newlyGuideManager.doCheckGateSuccess()
    })
    this.receive(M.LoginBinFinishMessage, () => {
      dataHub.loginBinFinish = true
      dataHub.isResuming = false
      bootLog('===========onLoginFinish==========')
      managerHub.gameDispatcher.event(EventType.Login_Bin_Finish)
    })
    this.receive(M.CreateRoleMessage, () => managerHub.sdkApi.sendData('createRole'))
  }

  // The own player

  /** Kind 1 raises the leader by `count` levels, kind 2 by a stage. */
  sendPlayerLevelUp(kind: number, count: number): void {
    this.send(M.PlayerLevelRequest, { kind, count })
  }

  /** Pays with the item that internal players have instead of money. */
  sendInternalPay(productId: number, giftIndex = 0): void {
    this.send(M.ClientPayRequest, { productId, giftIndex })
  }

  sendLookPlayerInfo(playerId: number, serverId: number, kind = 1): void {
    if (playerId === dataHub.selfPlayerInfo.userId) managerHub.uiManager.showPanel(PanelId.playerInfoPanel, [0])
    else this.send(M.LookPlayerRequest, { playerId, serverId, kind })
  }

  sendPlayerRenameTimes(): void {
    this.send(M.RenameTimesRequest)
  }

  sendRename(sex: number, name: string): void {
    this.send(M.RenameRequest, { sex, name })
  }

  sendRedemptionCode(code: string): void {
    this.send(M.RedemptionCodeRequest, { code })
  }

  sendPVP(playerId: number, serverId: number): void {
    this.send(M.PlayerPvpRequest, { playerId, serverId })
  }

  /** The whole list of passed guide types, joined by ",". */
  sendGuideType(types: string): void {
    this.send(M.GuideTypeListRequest, { types })
  }

  sendBuyVipGift(level: number): void {
    this.send(M.PlayerVipGiftRequest, { level })
  }

  sendAwakenStage(): void {
    this.send(M.PlayerAwakenRequest)
  }

  sendGetCreateRoleGift(): void {
    this.send(M.CreateRoleGiftRequest)
  }

  sendTitleUp(): void {
    this.send(M.TitleRequest)
  }

  sendChenghaoJihuo(id: number): void {
    this.send(M.ChenghaoActivateRequest, { id })
  }

  /** With 0 the worn title is taken off. */
  sendChenghaoWear(id = 0): void {
    this.send(M.ChenghaoWearRequest, { id })
  }

  sendCollectionUpLevel(id: number): void {
    this.send(M.CollectionRequest, { id })
  }

  private receivePlayer(): void {
    const player = () => dataHub.selfPlayerInfo
    this.receive(M.PlayerInfoMessage, value => this.onPlayerInfo(value))
    this.receive(M.PlayerLevelMessage, ({ level, stage }) => {
      const old = player().userLevel
      player().updateLevelStage(level, stage)
      if (level > old) managerHub.sdkApi.sendData('levelChange')
    })
    this.receive(M.PlayerUpdateFightMessage, ({ fight }) => {
      const old = player().fight
      player().fight = fight
      player().selfPlayerInfoUpdate()
      if (fight > old) player().sendFightUp(old, fight)
    })
    this.receive(M.PlayerVipInfoMessage, ({ level, exp }) => player().setVipLv(level, exp))
    this.receive(M.PlayerVipGiftMessage, ({ levels }) => dataHub.vipInfo.updateGetAwardList(levels))
    this.receive(M.RechargeInfoMessage, value => player().rechargeInfo(value))
    this.receive(M.IpPlaceMessage, ({ name }) => {
      player().ipPlaceName = name
    })
    this.receive(M.GuideTypeListMessage, ({ types }) => {
      player().passGuideType = strSplitToInt(types)
    })
    this.receive(M.PlayerAwakenMessage, ({ count }) => this.onAwaken(count))
    this.receive(M.LeaderPropertyMessage, ({ propertys }) => {
      for (const { id, value } of propertys) player().leaderPropertys.set(id, value)
      player().updateLeaderProperty()
    })
    this.receive(M.CreateRoleGiftMessage, ({ state }) => player().updateCreateRoleGiftState(state))
    this.receive(M.RenameTimesMessage, ({ state }) => dataHub.settingInfo.updateRenameFreeTimes(state))
    this.receive(M.RenameMessage, ({ result, name, sex }) => {
      dataHub.settingInfo.receiveRenameResult(result, name, sex)
      player().selfPlayerInfoUpdate()
    })
    this.receive(M.RedemptionCodeMessage, ({ state }) => {
      if (CODE_TEXTS[state]) managerHub.tipsManager.showFloatDesc(CODE_TEXTS[state])
      dataHub.settingInfo.onReceiveRedemptionCodeState(state)
    })
    this.receive(LookPlayerMessage, value => {
      const other = new OtherPlayerInfo()
      other.parseData(value)
      managerHub.uiManager.showPanel(PanelId.playerInfoPanel, [1, other])
    })
    this.receive(M.TitleMessage, ({ level }) => dataHub.titleInfo.updateTitleInfo(level))
    this.receive(M.ChenghaoMessage, ({ list }) => dataHub.chenghaoInfo.updateChenghaoInfo(list))
    this.receive(M.ChenghaoWearMessage, ({ id }) => dataHub.chenghaoInfo.updateChenhaoWearInfo(id))
    this.receive(M.CollectionMessage, ({ list }) => dataHub.collectionInfo.updateCollectionInfo(list))
    this.receive(M.QuestionnaireMessage, ({ done }) => dataHub.wonderActivityInfo.wenJuanStarInfoUpdate(done))
  }

  private onPlayerInfo(value: Infer<typeof M.PlayerInfoMessage>): void {
    const { selfPlayerInfo: player } = dataHub
    dataHub.serverOpenTime = value.serverOpenTime
    dataHub.serverOpenDay = value.serverOpenDay
    player.createRoleDay = value.createRoleDay
    player.createRoleTime = value.createRoleTime
    player.userId = value.userId
    player.serverId = value.serverId
    player.nick = value.nick
    player.headId = value.headId
    player.headKuang = value.headKuang
    player.userSex = value.userSex
    player.updateLevelStage(value.userLevel, value.userStage)
    player.fight = value.fight
    player.ipPlaceName = value.ipPlaceName
    dataHub.serverVersion = value.serverVersion
    player.setRoleShapeId(value.shapeId)
    player.setRoleWingId(value.wingId)
    player.setRoleBulletId(value.bulletId)
    player.setMountId(value.mountId)
    player.serverName = value.serverName
    const days = ['开服天数:', value.serverOpenDay, '创角天数:', value.createRoleDay]
    bootLog('服务器id:', value.serverId, '玩家id:', value.userId, '昵称:', value.nick, ...days)
    player.selfPlayerInfoUpdate()
    managerHub.apiManager.sendNotice()
    managerHub.sdkApi.sendData('enterGameServer')
    managerHub.apiManager.upLoad()
    // The answer to a won chapter was lost with the connection.
    if (!dataHub.isSendBattleResult) return
    if (this.winner === playerKey()) this.sendGatePass()
    dataHub.isSendBattleResult = false
  }

  private onAwaken(count: number): void {
    const { selfPlayerInfo: player } = dataHub
    const known = player.awakenStageCount
    if (!known && count > 0) player.userStage = configHub.stageTemplateList.getLeadMaxStage()
    player.awakenStageCount = count
    if (known !== undefined && count > known) managerHub.uiManager.showPanel(PanelId.heroAwakeningSuccessPanel)
    managerHub.gameDispatcher.event(EventType.Player_AwakenStage_Update)
  }

  private receiveMoney(): void {
    const money = () => dataHub.selfPlayerInfo.moneyInfo
    this.receive(M.MoneyGoldMessage, ({ count }) => money().updateGold(count))
    this.receive(M.MoneyCopperMessage, ({ count }) => money().updateCopper(count))
    for (const [message, payType] of [
      [M.MoneyTenTemplesMessage, PayType.TenTemples],
      [M.MoneyPvpMessage, PayType.PVP],
      [M.MoneyClubMessage, PayType.Club],
      [M.MoneyXinWenMessage, PayType.XinWen],
      [M.MoneyValorMessage, PayType.Valor],
      [M.MoneyFarmMessage, PayType.Farm],
      [M.MoneyChosenEmperorMessage, PayType.OH_ChosenEmperor],
      [M.MoneyBalanceMessage, PayType.Balance],
      [M.MoneyPointsMessage, PayType.PointsCoin],
    ] as const)
      this.receive(message, ({ count }) => money().updateMoneyCountByType(payType, count))
  }

  // Heroes and line-ups

  /** Kind 0 composes (count 0) or raises to `count` stars, 1 raises by `count` levels, 2 by a stage, 3 resets the level. */
  sendHeroLevelUp(heroId: number, kind: number, count: number): void {
    this.send(M.HeroLevelRequest, { heroId, kind, count })
  }

  sendHeroOnekeyStarUp(heroIds: number[]): void {
    this.send(M.HeroStarUpOneKeyRequest, { heroIds })
  }

  /** Kind 1 takes the first hero down and resets him, 2 puts the second one in his place, 0 is any other change. */
  sendHeroBattle(type: number, places: ReadonlyMap<number, number>, kind = 0, firstHero = 0, secondHero = 0): void {
    if (type <= LAST_SERVER_TYPE) {
      dataHub.heroInfoList.awaitsLineUp = true
      this.send(M.HeroBattleRequest, { type, places: PLACES.map(place => places.get(place) ?? 0), kind, firstHero, secondHero })
      return
    }
    const team = dataHub.heroInfoList.getBattleHeroMapByType(type)
    for (const place of PLACES) team.set(place, places.get(place) ?? 0)
    dataHub.heroInfoList.event(EventType.HeroBattleSelectList_Update)
  }

  sendReserveOpen(place: number): void {
    this.send(M.ReserveOpenRequest, { place })
  }

  /** Operation 0 links, 1 releases. */
  sendPlayerLink(operation: number, heroId: number, partnerId: number): void {
    this.send(M.HeroLinkRequest, { operation, heroId, partnerId })
  }

  sendGongMing(heroId: number): void {
    this.send(M.GongMingRequest, { heroId })
  }

  private receiveHeroes(): void {
    this.receive(HeroInfoMessage, value => dataHub.heroInfoList.updateHeroInfo(value))
    this.receive(M.HeroBattleMessage, value => dataHub.heroInfoList.updateHeroBattle(value))
    this.receive(M.ReserveOpenMessage, value => dataHub.heroInfoList.updateReserveOpenList(value))
    this.receive(M.HeroLinkMessage, value => this.onHeroLinks(value))
    this.receive(M.GongMingMessage, ({ heroes }) => dataHub.gongMingInfo.updateGongMingInfo(heroes))
  }

  private onHeroLinks({ show, links }: Infer<typeof M.HeroLinkMessage>): void {
    const { heroInfoList } = dataHub
    for (const { heroId, partnerId } of links) {
      if (partnerId === 0) heroInfoList.linkDataList.delete(heroId)
      else heroInfoList.linkDataList.set(heroId, partnerId)
      if (!show) continue
      heroInfoList.getHeroItemInfo(heroId)?.disEvent()
      if (partnerId > 0) {
        this.partLinked(heroId, partnerId)
        managerHub.uiManager.showPanel(PanelId.heroLinkSuccessPanel, [heroId, partnerId])
      } else {
        managerHub.uiManager.closePanel(PanelId.heroLinkPanel)
        managerHub.tipsManager.showFloatTip('解除契约成功')
      }
    }
    heroInfoList.updateLinkInfo()
  }

  /**
   * Linked heroes can't stand in one line-up. The server's next message parts them in the line-ups that it keeps, after which
   * the stage must begin anew.
   */
  private partLinked(heroId: number, partnerId: number): void {
    const { heroInfoList } = dataHub
    for (const [type, team] of heroInfoList.battleTeam) {
      const heroes = [...team.values()]
      if (!heroes.includes(heroId) || !heroes.includes(partnerId)) continue
      if (type === UpBattleType.MainLine) heroInfoList.openHeroBattleSelectPanelState = LineUpScreen.closed
      else if (type > LAST_SERVER_TYPE)
        this.sendHeroBattle(type, new Map([...team].map(([place, id]) => [place, id === heroId ? 0 : id])))
    }
  }

  // Gates

  /** The current chapter is won. */
  sendGatePass(): void {
    this.winner = playerKey()
    this.send(M.GatePassResRequest)
  }

  sendSkipGate(option: number, gateId: number): void {
    this.send(M.GateSkipRequest, { option, gateId })
  }

  private receiveGates(): void {
    this.receive(M.GatePassMessage, ({ gateId }) => {
      dataHub.selfPlayerInfo.updateGate(gateId)
      if (dataHub.isLogin) managerHub.moduleControllers.startController.onLoginComplete()
      dataHub.isLogin = false
    })
    // The awards come to the bag by themselves.
    this.receive(M.GatePassResMessage, ({ result }) => {
      dataHub.isSendBattleResult = false
      dataHub.selfPlayerInfo.gatePassRes(result)
    })
    this.receive(M.GateOutlinePassMessage, ({ gateId, seconds, awards }) => {
      const report: typeof dataHub.gateOutlineData = [gateId, seconds, pairs(awards)]
      const wait = managerHub.shaderCompileManager.isInParseShader
      dataHub.gateOutlineData = wait ? report : null
      if (!wait) managerHub.uiManager.addLoginOpenPanel(PanelId.gateOutlinePanel, report)
    })
    this.receive(M.GateSkipMessage, ({ gateBefore, gateAfter, awards }) => {
      dataHub.selfPlayerInfo.updateGate(gateAfter)
      managerHub.moduleControllers.gateSceneController?.gateController.doNextGate()
      managerHub.uiManager.closePanel(PanelId.skipGatePanel)
      managerHub.uiManager.showPanel(PanelId.skipResultPanel, [gateBefore, gateAfter, pairs(awards)])
    })
  }

  private receiveNotices(): void {
    this.receive(M.FloatTipsMessage, tip => {
      managerHub.tipsManager.showFloatTip(tip.text ?? text(tip.textId!))
      managerHub.gameDispatcher.event(EventType.Server_Notice)
    })
    this.receive(M.NewsTickerMessage, news => {
      const line = news.text ?? (news.textId === undefined ? undefined : text(news.textId))
      if (line !== undefined) dataHub.settingInfo.addNewsTickerMsg(line)
    })
    this.receive(M.AllRedDotMessage, message =>
      managerHub.redDotManager.serverRedDotUpdate(message.pairs.map(({ type, value }) => [type, value])),
    )
  }
}
