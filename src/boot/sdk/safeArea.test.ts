import { expect, onTestFinished, test } from 'vitest'
import { stage } from '#engine'
import { managerHub } from '#hubs'
import { screenClient } from '#testing/screenClient'
import { SdkCode } from './sdkCode.table'
import { SDKManager } from './sdkManager'

test('a foldable phone that is opened gets the insets of its inner screen', async () => {
  const { shell } = (await screenClient({ account: 'none', height: 1600 })).services
  onTestFinished(() => {
    SDKManager.isTest = true
  })
  SDKManager.isTest = false
  const folded = { top: 80, bottom: 40, left: 0, right: 0, height: 1600 }
  const unfolded = { ...folded, top: 0, height: 1280 }
  shell.answers.set(SdkCode.GETSCREEN_SAFEAREA, () => {
    shell.send(SdkCode.GETSCREEN_SAFEAREA, stage.height === 1600 ? folded : unfolded)
    return null
  })
  managerHub.sdkApi.getScreenSafeArea()
  const { layer1 } = managerHub.uiManager
  expect([layer1.y, layer1.height]).toEqual([80, 1480])
  stage.fit(720, 1280)
  expect([layer1.y, layer1.height]).toEqual([0, 1240])
})
