import { ByteBuffer } from '#core/binary/byteBuffer'
import { managerHub } from '#hubs'
import { sampleFile } from '#server/testing'
import { testHubs } from '#testing/testHubs'
import { reference } from './reference'
import type { Result } from './result'

/** The longest frame while the sample table file is read. The code has not run before, as at every start. */
export async function tableSpeed(): Promise<Result[]> {
  const { log } = console
  console.log = () => {}
  const file = new ByteBuffer(await sampleFile())
  const { services } = testHubs()
  // The reader limits the length of a frame by the clock, which is stopped in tests.
  Object.assign(services, { wallClock: Date.now })
  const { templateParser } = managerHub
  const frames: number[] = []
  const unit = await reference()
  templateParser.start(file, () => {}, managerHub)
  while (!templateParser.isAllParse) {
    const start = performance.now()
    services.step()
    frames.push(performance.now() - start)
  }
  console.log = log
  return [
    {
      name: `all tables, ${Math.round(file.length / 1024)} KB: longest frame`,
      value: Math.max(...frames) / unit,
      unit: 'ref',
      most: 33,
    },
    { name: '  frames', value: frames.length, unit: '' },
  ]
}
