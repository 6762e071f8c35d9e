import type { EventDispatcherBase } from '../core/eventDispatcherBase'
import type { ItemInfo } from '../state/itemInfo'
import { Hub } from './hub'

// Members that are still to come, with what the core asks of them. Whoever adds a member to its hub drops its lines
// here, and for those that may be absent the "?." at their calls.

export class LaterLists extends Hub {
  declare readonly roleShapeTemplateList?: {
    getTemp(id: number): { maleShow: string; femaleShow: string; needItem: number[][] } | null
    getIdByItemTempInfoId(itemId: number): number | undefined
  }
  declare readonly wardrobeEquipTemplateList?: { getTemp(itemId: number): { type: number } | null }
  declare readonly elfEquipTemplateList?: { getTemp(itemId: number): { level: number; place: number } | null }
}

export class LaterInfos extends Hub {
  declare readonly startInfo: EventDispatcherBase & {
    userName: string
    time: number
    sign: string
    isImei: string
    orderMD5Type: number
    ip: string
    port: number
    serverId: number
    agentId: number
    invite_user: number
    invite_server: number
    serverListComplete: boolean
    lastLoginDataComplete: boolean
    clear(): void
    clearServerList(): void
    setChannelInfo(text: string): void
    parseUserInfo(data: object): void
    parseServerList(data: object): void
  }
  declare readonly settingInfo?: EventDispatcherBase & {
    isInstallOpen: boolean | null
    getSetting(type: number): number
    startEcoTick(): void
    updateRenameFreeTimes(state: number): void
    receiveRenameResult(result: number, name: string, sex: number): void
    onReceiveRedemptionCodeState(state: number): void
    addNewsTickerMsg(text: string): void
  }
  declare readonly chatInfo?: { setSelfMsg(channel: number, type: number, text: string): void }
  declare readonly clubInfo?: EventDispatcherBase
  declare readonly vipInfo?: { setAllViewFlag(seen: boolean): void }
  declare readonly timeLimitGiftInfo?: { isCanSendLimitGift: boolean }
  declare readonly talentInfo?: { getTalentMapByRoleId(roleId: number): Map<number, number> | null }
  declare readonly gongMingInfo?: { updateRed(): void }
  declare readonly wonderActivityInfo: {
    getSupremePrivilegeIdx(privilegeId: number): { state: number; index: number }
    getSupremePrivilegeState(): { type: number; state: number; index: number }
  }
  declare readonly mountInfo?: { setEquipWearInfo(shapeType: number, place: number, piece: ItemInfo): void }
}

export class LaterManagers extends Hub {
  declare readonly sdkApi: {
    sdkLoginTime: number
    initSDK(): void
    getScreenSafeArea(): void
    showLogin(): void
    getSdkSuffix(): string
    getImei(): string
    getdeviceType(): string
    onPointTest(point: number): void
    sendData(event: string): void
    onRebootGame(): void
    onExitGame(): void
    callSystemGc(): void
    callExternal(url: string): void
    onWxShowKF(): void
    uploadLog(): void
    chatReport(type: number, text: string): void
    readKV(key: string): string | null
    writeKV(key: string, value: string): void
  }
  declare readonly apiManager: {
    getVersionData(): void
    getAnyData(): void
    sendNotice(): void
    upLoad(): void
  }
  declare readonly pathManager: {
    getLoginUrl(suffix: string): string
    getServerUrl(userName: string): string
    getErrorLogUrl(): string
    getAudioPaht(soundId: number): string
  }
  declare readonly chatMessageSender?: { sendChatMsg(channel: number, type: number, text: string): void }
  declare readonly audioManager: { playSound(id: number): void }
  declare readonly systemOpenTester?: { isCanShow(panelId: number, showTip?: boolean): boolean }
  declare readonly clubMessageSender?: { sendClubName(name: string): void }
}
