import { beforeEach, expect, test } from 'vitest'
import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { ByteBuffer } from '#core/binary/byteBuffer'
import { dataHub, managerHub } from '#hubs'
import { testHubs } from '#testing/testHubs'
import { BattleResultDetailMessage, BattleVideoDataMessage, BattleVideoStartMessage } from './messages'
import { VideoConst as V } from './videoConst.table'
import { VideoFrameData } from './videoFrameData'

const side = { playerNick1: '我', playerHead1: 1, playerSex1: 1, playerHeadFrame1: 1 }
const otherSide = { playerNick2: '他', playerHead2: 2, playerSex2: 2, playerHeadFrame2: 2 }

let hubs: ReturnType<typeof testHubs>
let played: number[]

beforeEach(() => {
  hubs = testHubs()
  played = []
  const videoController = { playVideo: (record: { frameDataList: unknown[] }) => played.push(record.frameDataList.length) }
  Object.defineProperty(managerHub.moduleControllers, 'battleSceneController', { value: { videoController } })
})

const frame = (fields: Partial<VideoFrameData>) => Object.assign(new VideoFrameData(), fields)
const head = (videoId: number) =>
  hubs.receive(BattleVideoStartMessage, { type: 2, gateId: 0, videoId, isFresh: true, ...side, ...otherSide })
const data = (videoId: number, isLast: boolean, ...frames: VideoFrameData[]) =>
  hubs.receive(BattleVideoDataMessage, { videoId, hasTeams: 0, isLast, frames })
const result = (videoId: number, hurtValue: number, cureValue = 0) => {
  const hero = { templateId: 1, starCount: 1, stage: 0, level: 1, hurtValue, cureValue, behitValue: 0, isAlive: true, place: 1 }
  const about = { battleIndex: 1, videoId, canPlay: true, isWin: true, passTime: 9 }
  return { ...about, ...side, ...otherSide, elfIDList1: [], elfIDList2: [], playerList1: [hero], playerList2: [] }
}

test('frames lie as the server writes them, and one without a layout is only its time and type', () => {
  const bytes = new ByteBuffer(
    // biome-ignore format: one frame a line
    Uint8Array.of(
      1, 0, 0, 0, V.Update_Blood, 7, 0, 1, 0x24, 0xfa, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff,
      2, 0, 0, 0, V.Update_Anger, 7, 0, 44, 1,
      3, 0, 0, 0, 14,
      4, 0, 0, 0, V.Select_Target, 7, 0, 9, 0, 0, 0, 1, 2, 8, 0, 0, 9, 0, 1,
    ),
  )
  const frames = [1, 2, 3, 4].map(() => new VideoFrameData().readData(bytes))
  expect(frames).toMatchObject([
    { time: 1, param1: 7, param2: 1, param3: -1500 },
    { time: 2, param1: 7, param2: 0, param3: 300 },
    { time: 3, type: 14, param1: 0 },
    {
      param2: 9,
      paramList: [
        { objId: 8, miss: 0 },
        { objId: 9, miss: 1 },
      ],
    },
  ])
  expect(bytes.bytesAvailable).toBe(0)
})

test('a replay in several packages plays with the last, and again when it is downloaded anew', () => {
  for (let i = 0; i < 2; i++) {
    head(5)
    data(5, false, frame({ type: V.Add_Elf, paramList: [1] }))
    expect(played).toHaveLength(i)
    data(5, true, frame({ type: V.Update_Dead_State }), frame({}))
  }
  expect(played).toEqual([3, 3])
  expect(dataHub.videoList.getVideo(5)).toMatchObject({ isVideo: false, playerNick2: '他' })
})

test('frames come back from the pool blank', () => {
  head(5)
  data(5, true, frame({ type: V.Add_Elf, param1: 1, paramList: [1] }))
  const [used] = dataHub.videoList.getVideo(5).frameDataList
  dataHub.videoList.clearVideo(5)
  expect(dataHub.videoList.getFrameFromPool()).toBe(used)
  expect(used).toEqual(new VideoFrameData())
})

test('statistics open for the last fight that was asked for, and several are announced once', () => {
  const batches: unknown[][] = []
  dataHub.videoList.on(EventType.Video_Result_Detail_List, batches, (...records) => batches.push(records))
  managerHub.videoMessageSender.sendGetBattleDetailData(2, 0, [7, 9])
  hubs.receive(BattleResultDetailMessage, { type: 2, gateId: 0, fights: [result(7, 0, 50)] })
  hubs.receive(BattleResultDetailMessage, { type: 2, gateId: 0, fights: [result(8, 10), result(9, 30), result(7, 20)] })
  const { videoList } = dataHub
  expect(hubs.told.filter(([name]) => name === 'showPanel')).toEqual([
    ['showPanel', PanelId.fightResultDataPanel, videoList.getVideo(9)],
  ])
  expect(batches).toEqual([[8, 9, 7].map(id => videoList.getVideo(id))])
  expect(videoList.getVideo(7)).toMatchObject({ isWin: true, maxHurtValue: 20, maxCureValue: 50, maxBehitValue: 1 })
})
