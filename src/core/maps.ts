/** The value of a key, made on its first use. */
export function getOrMake<K, V>(map: Map<K, V>, key: K, make: () => V): V {
  let value = map.get(key)
  if (value === undefined) {
    value = make()
    map.set(key, value)
  }
  return value
}

export const holdsTrue = (flags: ReadonlyMap<unknown, boolean>): boolean => [...flags.values()].includes(true)
