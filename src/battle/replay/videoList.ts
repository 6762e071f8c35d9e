import type { SkillItem } from '#battle/skill/skillItem'
import { EventType } from '#config/eventType.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { dataHub } from '#hubs'
import type { BattleVideoLogMessage } from './messages'
import { VideoFrameData } from './videoFrameData'
import { VideoInfo } from './videoInfo'

type LogMessage = Infer<typeof BattleVideoLogMessage>

/** The replays of one player of a mode's log. */
export type VideoLogEntry = Omit<LogMessage['entries'][number], 'unused'> & Pick<LogMessage, 'type' | 'gateId'>

/** Every replay the client has heard of, and what happens while one plays. It outlives reconnects. */
export class VideoList extends EventDispatcherBase {
  /** The replay scene is in use. */
  isPlayingVideo = false

  private readonly records = new Map<number, VideoInfo>()
  private requestItem: VideoInfo | null = null
  private readonly framePool: VideoFrameData[] = []

  /** The replay with this id. It is made when missing. */
  getVideo(videoId: number): VideoInfo {
    const record = this.records.get(videoId) ?? new VideoInfo(videoId)
    this.records.set(videoId, record)
    return record
  }

  /** The last record of a message with several announces them all. */
  setVideo(record: VideoInfo, isLast: boolean, batch: VideoInfo[]): void {
    this.records.set(record.videoId, record)
    if (isLast && batch.length > 1) this.event(EventType.Video_Result_Detail_List, batch)
  }

  clearVideo(videoId: number): void {
    this.records.get(videoId)?.dispose()
    this.records.delete(videoId)
    if (dataHub.sendDetailVideoId === videoId) dataHub.sendDetailVideoId = null
  }

  clearAllData(): void {
    for (const record of this.records.values()) record.dispose()
    this.records.clear()
    this.requestItem = null
    this.isPlayingVideo = false
    this.framePool.length = 0
    dataHub.sendDetailVideoId = null
  }

  updateVideoLogs(list: VideoLogEntry[]): void {
    this.event(EventType.Video_Log_List, list)
  }

  setRequestItem(record: VideoInfo | null): void {
    this.requestItem = record
  }

  getRequestItem(): VideoInfo | null {
    return this.requestItem
  }

  getFrameFromPool(): VideoFrameData {
    return this.framePool.pop() ?? new VideoFrameData()
  }

  pushFrameData(frame: VideoFrameData): void {
    frame.reset()
    this.framePool.push(frame)
  }

  dispatchBloodEvent(objId: number, type: number, value: number): void {
    this.event(EventType.Video_BLOOD_UPDATE, { objId, type, value })
  }

  dispatchTimeEvent(milliseconds: number): void {
    this.event(EventType.Video_TIME_UPDATE, milliseconds)
  }

  dispatchElfObjEvent(isEnemy: boolean, ids: number[]): void {
    this.event(EventType.Video_Elf_Skill_Set, { isEnemy, ids })
  }

  dispatchElfSkillEvent(isEnemy: boolean, skill: SkillItem): void {
    this.event(EventType.Video_Elf_Skill_Use, { isEnemy, skill })
  }
}
