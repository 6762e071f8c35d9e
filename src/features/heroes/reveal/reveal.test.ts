import { expect, test } from 'vitest'
import { findNode } from '#boot/dev/nodePaths'
import { managerHub } from '#hubs'
import { screenClient } from '#testing/screenClient'
import samples from './reveal.samples'

const PARTS = ['modelPos', 'xing/xing0002', 'xian/xian0003', 'nameLabel', 'careerLayer', 'propLayer1', 'propLayer3']
const places = () =>
  PARTS.map(path => {
    const { x, y, alpha, scaleX } = findNode(`newHeroGetPanel:${path}`)!
    return { path, x, y, alpha, scaleX }
  })

test('a hero who is revealed in late frames ends on the same places, and nothing moves once the button is there', async () => {
  const client = await screenClient()
  const reveal = async (frameMs: number) => {
    managerHub.uiManager.showPanel(106, samples[0].params())
    await client.shown('newHeroGetPanel')
    while (!client.isShown('newHeroGetPanel:sureBtn')) client.services.step(1, frameMs)
    const shown = places()
    await client.run(1000)
    expect(places()).toEqual(shown)
    await client.closeAll()
    return shown
  }
  const inTime = await reveal(40)
  for (const frameMs of [450, 700, 1600, 4000]) expect(await reveal(frameMs)).toEqual(inTime)
})
