import { expect, test } from 'vitest'
import { Stage } from './stage'

test.each([
  ['a phone of the design shape', 'fixedWidth', 1080, 1920, 720, 1280],
  ['a tall phone', 'fixedWidth', 1080, 2400, 720, 1600],
  ['a phone whose browser takes a bar', 'fixedWidth', 1080, 1680, 720, 1280],
  ['a wide window', 'fixedWidth', 1920, 1080, 720, 1280],
  ['a tablet', 'fixedHeight', 1536, 2048, 960, 1280],
  ['a tablet on its side', 'fixedHeight', 2048, 1536, 1024, 1280],
  ['a tablet that shares its screen', 'fixedHeight', 640, 2048, 720, 2304],
] as const)('the stage never gets smaller than the design: %s', (_name, mode, hostWidth, hostHeight, width, height) => {
  const stage = new Stage()
  stage.fit(hostWidth, hostHeight)
  stage.scaleMode = mode
  expect([stage.width, stage.height]).toEqual([width, height])
})
