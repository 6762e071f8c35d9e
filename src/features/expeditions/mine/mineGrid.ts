/** A cell of the mine. Rows count from 1; columns count from 1 at the start of the whole mine. */
export type Place = readonly [column: number, row: number]

/** Width and height of the visible window in cells. */
export const SIZE = 6

/** The four parts of a chest by their states: upper left, lower left, upper right, lower right. */
export const CHEST_PARTS: readonly number[] = [101, 102, 103, 104]

/** The upper left cell of the chest that a part belongs to. */
export function chestCorner(state: number, [column, row]: Place): Place {
  const part = state - CHEST_PARTS[0]
  return [column - Math.floor(part / 2), row - (part % 2)]
}

export const neighbours = ([column, row]: Place): Place[] => [
  [column - 1, row],
  [column + 1, row],
  [column, row - 1],
  [column, row + 1],
]

/** Whether a cell is on the screen when `metres` columns lie behind the player. */
export const isInWindow = (metres: number, [column, row]: Place): boolean =>
  column > metres && column <= metres + SIZE && row >= 1 && row <= SIZE
