import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { dataHub, managerHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'
import { VideoConst } from './videoConst.table'
import type { VideoInfo } from './videoInfo'

export class VideoMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.BattleVideoStartMessage, head => {
      console.log('这个协议收到后，表示后面紧跟录像数据包', head.type, head.gateId, head.videoId, head.isFresh)
      dataHub.videoList.getVideo(head.videoId).readHead(head)
    })
    this.receive(M.BattleVideoDataMessage, this.readPackage)
    this.receive(M.BattleResultDetailMessage, this.readResults)
    this.receive(M.BattleVideoLogMessage, ({ type, gateId, entries }) => {
      dataHub.videoList.updateVideoLogs(entries.map(({ unused, ...entry }) => ({ ...entry, type, gateId })))
    })
  }

  sendGetBattleVideoData(record: VideoInfo): void {
    console.log('===========请求录像数据=====================')
    dataHub.videoList.setRequestItem(record)
    const { type, gateId, videoId } = record
    this.send(M.BattleVideoStartRequest, { type, gateId, videoId })
  }

  /** The statistics open for the last of the ids. */
  sendGetBattleDetailData(type: number, gateId: number, videoIds: number[]): void {
    dataHub.sendDetailVideoId = videoIds.at(-1) ?? dataHub.sendDetailVideoId
    this.send(M.BattleResultDetailRequest, { type, gateId, videoIds })
  }

  sendGetBattleLogList(type: number, gateId: number): void {
    this.send(M.BattleVideoLogRequest, { type, gateId })
  }

  private readPackage(value: Infer<typeof M.BattleVideoDataMessage>): void {
    console.log('===========下载录像数据中=====================', value.videoId)
    const record = dataHub.videoList.getVideo(value.videoId)
    if (value.hasTeams === 1) {
      record.readFightList1(value.fightList1)
      record.readFightList2(value.fightList2)
    }
    console.log('======after hero list=======', value.frames.length)
    for (const frame of value.frames) record.frameDataList.push(frame)
    if (value.isLast) record.isLoadFrameDataComplete = true
    if (record.isLoadFrameDataComplete) this.play(record)
  }

  /** A fight that the server sends by itself plays at once, like one that was asked for. */
  private play(record: VideoInfo): void {
    const { videoList } = dataHub
    const player = managerHub.moduleControllers.battleSceneController?.videoController
    if (videoList.getRequestItem()?.videoId === record.videoId) {
      player?.playVideo(record)
      videoList.setRequestItem(null)
    } else if (VideoConst.getIsMoreTeamType(record.type)) player?.addToWaitingList(record)
    else player?.playVideo(record)
  }

  private readResults({ type, gateId, fights }: Infer<typeof M.BattleResultDetailMessage>): void {
    console.log('一场战斗的结果统计数据', type, fights.length)
    const { videoList } = dataHub
    const batch: VideoInfo[] = []
    fights.forEach((fight, i) => {
      const record = videoList.getVideo(fight.videoId)
      record.readResult(type, gateId, fight)
      batch.push(record)
      videoList.setVideo(record, i === fights.length - 1, batch)
      if (dataHub.sendDetailVideoId !== fight.videoId) return
      managerHub.uiManager.showPanel(PanelId.fightResultDataPanel, record)
      dataHub.sendDetailVideoId = null
    })
  }
}
