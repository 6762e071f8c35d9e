/** Cells are drawn for this size; who holds one scales it. */
export const CELL_SIZE = 146
