import { platform } from '#core/platform'
import { configHub, dataHub } from '#hubs'

/** A sprite sheet by its name, and a picture in it. */
type SheetPicture = readonly [sheet: string, picture: string]

const query = (...values: [key: string, value: string | number][]) =>
  values.map(([key, value]) => `${key}=${encodeURIComponent(value)}`).join('&')

/** Makes each address different, so that no cache answers. */
const breaker = () => platform.random()

/** The addresses of the web services, and of resources that several features share. */
export class PathManager {
  // Web services

  /** The caller adds the log-in string of the SDK and the cache breaker. */
  getLoginUrl(suffix: string): string {
    return `${configHub.gameConfig.configUrl}/game/login_${suffix}.php`
  }

  getServerUrl(userName: string): string {
    const { configUrl, agentId } = configHub.gameConfig
    const values = query(
      ['agent_id', agentId],
      ['user_name', userName || 'tolve'],
      ['channel_id', dataHub.startInfo.getChannelInfo('gcid') ?? ''],
      ['package_name', ''],
    )
    return `${configUrl}/game/api/get_server.php?${values}&${breaker()}`
  }

  getVersionUrl(): string {
    const { configUrl, gcId } = configHub.gameConfig
    return `${configUrl}/game/api/get_agent_info.php?${query(['gcid', Number(gcId) === 0 ? 2 : gcId])}&${breaker()}`
  }

  getAnyUrl(): string {
    const { configUrl, agentId } = configHub.gameConfig
    return `${configUrl}/game/api/get_agent_info.php?${query(['agent_id', agentId])}&${breaker()}`
  }

  getLoginNoticeUrl(): string {
    const { configUrl, agentId } = configHub.gameConfig
    const values = query(['agent_id', agentId], ['user_name', dataHub.startInfo.userName])
    return `${configUrl}/game/api/get_notice.php?${values}&${breaker()}`
  }

  getLastLoginInfoUrl(): string {
    return `${configHub.gameConfig.configUrl}/game/api/last_login_server.php`
  }

  /** The report's address with the role that has just entered. */
  getLastLoginReportUrl(): string {
    const { startInfo, selfPlayerInfo } = dataHub
    const values = query(
      ['user_name', startInfo.userName],
      ['server_id', startInfo.serverId],
      ['nick_name', selfPlayerInfo.nick],
      ['level', selfPlayerInfo.userLevel],
      ['user_id', selfPlayerInfo.userId ?? 0],
      ['area_id', startInfo.areaId],
      ['agent_id', configHub.gameConfig.agentId],
      ['career', 0],
      ['combat', selfPlayerInfo.fight],
      ['rtime', selfPlayerInfo.createRoleTime ?? 0],
      ['photo_id', selfPlayerInfo.headId],
      ['photo_type', selfPlayerInfo.headKuang],
    )
    return `${this.getLastLoginInfoUrl()}?${values}&${breaker()}`
  }

  /** The address is passed to the payment provider; the client never opens it. */
  getPayUrl(suffix: string): string {
    return `${configHub.gameConfig.configUrl}/game/api/pay_${suffix}.php`
  }

  getErrorLogUrl(): string {
    return `${configHub.gameConfig.adminUrl}/api/client_error_api.php?${breaker()}`
  }

  getLogFileUrl(): string {
    return `${configHub.gameConfig.adminUrl}/api/tl_client.php?${breaker()}`
  }

  // Resources

  getAtlasUrl = (name: string) => `resources/ui/atlas/${name}.atlas`
  getAtlasOnce = (sheet: string, picture: string) => `resources/ui/atlas/${sheet}/${picture}.png`
  getCommonPic = (name: string) => `resources/ui/common/common/${name}.png`
  getOutPic = (name: string) => `resources/ui/outPic/${name}.png`
  getAudioPaht = (soundId: number | string) => `resources/res/audio/${soundId}.mp3`
  getFacePath = () => 'face/face'

  getItemGetPathIconPath = (action: number): SheetPicture => ['20904901huoqutujing/20904901huoqutujing', `${action}`]
  /** The picture without its caption, for a row that has its own. */
  getPlainGetPathIconPath = (action: number): SheetPicture => [this.getItemGetPathIconPath(action)[0], `${action}s`]
  getDiscountIconPath = (discount: number): SheetPicture => ['10010100zhekou/10010100zhekou', `${discount}`]
  /** Flag of a club. */
  getClubIconPath = (id: number): SheetPicture => ['30705601gonghuiqizhidi/30705601gonghuiqizhidi', `${id}`]
  /** Emblem on the flag. */
  getClubIconPath2 = (id: number): SheetPicture => ['30705601gonghuiqizhimian/30705601gonghuiqizhimian', `${id}`]

  getTabIconPath(panelId: number): SheetPicture {
    const row = configHub.panelTemplateList.getTemp(panelId)
    return row ? [row.sheet, row.pic] : ['tabIcon/tabIcon', `${panelId}`]
  }
}
