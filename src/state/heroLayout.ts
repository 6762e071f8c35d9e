import { choose, type Infer, int8, int16, int32, int64, list, record, times, uint16 } from '#core/binary/layout'

/** Attack, defence and hit points outgrow 32 bits. */
const property = record({
  id: int16,
  value: choose<number>(pair => (pair.id >= 2 && pair.id <= 4 ? int64 : int32), 4),
})

const head = {
  skinId: int32,
  starCount: int16,
  stage: int16,
  level: int32,
  combat: int64,
  equipLevels: times(4, uint16), // places 1 to 4
  artifactId: int32, // item template
  artifactLevel: int8,
}

/** One of the player's own heroes, behind its role template id. */
export const ownHero = {
  ...head,
  gems: list(int8, int64), // bag items
  starPatterns: list(int16, { place: int8, type: int16 }),
  rings: times(2, int64), // bag items
  propertys: list(int16, property),
}

/** A hero of another player: gear by template, since its items lie in another bag. */
export const otherHero = {
  ...head,
  gems: list(int8, int32),
  starPatterns: list(int16, { place: int8, type: int16, star: int8 }),
  rings: times(2, record({ templateId: int32, propertys: list(int8, int16) })),
  propertys: list(int16, property),
}

const ownRecord = record(ownHero)
const otherRecord = record(otherHero)
export type OwnHero = Infer<typeof ownRecord>
export type OtherHero = Infer<typeof otherRecord>
