/** An id, or the parameters of a jump link, whose first element is the id. */
export type IdParam = number | readonly unknown[] | undefined

/** Returns 0 if there is no id. */
export function idIn(params: IdParam | null): number {
  const id = Number(Array.isArray(params) ? params[0] : params)
  return Math.max(id || 0, 0)
}
