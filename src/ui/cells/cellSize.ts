/** Width and height of a cell as its view draws it. Screens scale cells to the size that they need. */
export const CELL_SIZE = 146
