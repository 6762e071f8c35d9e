import { int8, int32, string } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'
import { numberRows } from '../templates/fields'
import { held, rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

interface Vector {
  readonly x: number
  readonly y: number
  readonly z: number
}

/** A vector that is stored as three whole numbers, of which `parts` make a unit. */
const vector = (parts: number, whenEmpty: number) =>
  held(string, (text): Vector => {
    const [x, y, z] = text ? strSplitToInt(text).map(value => value / parts) : [whenEmpty, whenEmpty, whenEmpty]
    return { x, y, z }
  })

/** Any other type is a plain effect. */
export const FigureType = { model: 1, bullet: 2, noEffect: 4 } as const

const detail = {
  path: string,
  /** `FigureType`. */
  type: int8,
  /** Milliseconds that an effect lives, 0 = until its owner removes it. */
  playTime: int32,
  scale: vector(10, 1),
  offset: vector(1000, 0),
  /** How it is attached. */
  parentType: int8,
  bone: string,
  /** Fixed places in hundredths of a scene unit. */
  bulletSlot: numberRows(),
  /** Scene units a second; of a character, how much higher its overlay stands. */
  bulletSpeed: held(int32, stored => stored / 100),
}

/** A model, an effect or a bullet with all that a scene needs to show it. */
export class FigureTemplateInfo extends rowOf({ id: int32 }, detail) {}

export class FigureTemplateList extends listOf(FigureTemplateInfo) {
  override getInfo(id: number): FigureTemplateInfo | null {
    return this.detailed(id)
  }
}
