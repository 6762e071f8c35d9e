/** An id by itself, or as the first of a jump link's parameters. */
export type IdParam = number | readonly unknown[] | undefined

/** 0 when there is none. */
export function idIn(params: IdParam | null): number {
  const id = Number(Array.isArray(params) ? params[0] : params)
  return Math.max(id || 0, 0)
}
