// Tables and messages carry lists of numbers as text.

/** Numbers joined by a separator; an empty piece counts as 0. */
export function strSplitToInt(text: string | null | undefined, separator = ','): number[] {
  return text ? text.split(separator).map(Number) : []
}

/** Rows of numbers. */
export function strSplitToInts(
  text: string | null | undefined,
  [rows, cells]: readonly [string, string] = ['|', ','],
): number[][] {
  return text ? text.split(rows).map(row => row.split(cells).map(Number)) : []
}
