import { expect, test } from 'vitest'
import { VideoConst } from '#battle/replay/videoConst.table'
import { dataHub } from '#hubs'
import { screenClient } from '#testing/screenClient'
import { replayTitles } from './replayTitles'

test('a full layer of the tower shows its last floor until its box is taken', async () => {
  await screenClient()
  const floor = (gateId: number, passBaseType: number) => {
    dataHub.advancePrisonInfo.passBaseType = passBaseType
    return replayTitles(VideoConst.Video_Type1, gateId)?.[1]?.match(/\d+/g)?.join()
  }
  expect([floor(1, 1), floor(10, 2), floor(12, 2), floor(11, 1), floor(11, 2)]).toEqual(['0,1', '0,10', '1,2', '1,10', '1,1'])
})
