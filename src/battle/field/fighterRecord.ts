/** A fighter as plain data, from the player's heroes, a table or another player's team. */
export interface FighterRecord {
  readonly templateId: number
  /** 1 to 5 on the field, from 6 on in reserve. */
  readonly place: number
  readonly stage: number
  readonly star: number
  /** Power; with 0 it follows from the properties. */
  readonly fight: number
  /** Rows of property id and raw value. */
  readonly properties: readonly (readonly number[])[]
  /** Skills beside those of the role, each its template times 100 plus its level. */
  readonly skills?: readonly number[]
  readonly skinId?: number
}

export const FIELD_PLACES = 5
