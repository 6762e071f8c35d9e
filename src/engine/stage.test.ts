import { expect, test } from 'vitest'
import { Stage } from './stage'

test.each([
  ['a phone of the design shape', 'fixedWidth', 1080, 1920, 720, 1280, 0],
  ['a tall phone', 'fixedWidth', 1080, 2400, 720, 1600, 0],
  ['a phone whose browser takes a bar', 'fixedWidth', 1080, 1680, 720, 1280, 0],
  ['a wide window', 'fixedWidth', 1920, 1080, 720, 1280, 0],
  ['a tablet', 'fixedHeight', 1536, 2048, 960, 1280, 0],
  ['a tablet on its side', 'fixedHeight', 2048, 1536, 1024, 1280, 0],
  ['a folded phone', 'fixedWidth', 900, 2200, 720, 1600, 80],
  ['a tablet that shares its screen', 'fixedHeight', 640, 2048, 720, 1600, 352],
] as const)(
  'the stage never gets smaller than the design, nor higher than its pictures: %s',
  (_name, mode, hostWidth, hostHeight, width, height, free) => {
    const stage = new Stage()
    stage.fit(hostWidth, hostHeight)
    stage.scaleMode = mode
    expect([stage.width, stage.height, stage.free]).toEqual([width, height, free])
  },
)
