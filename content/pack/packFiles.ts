/** Many small files in one: a line with their names and lengths, then their bytes. */
export function packFiles(files: ReadonlyMap<string, Uint8Array>): Uint8Array {
  const lengths = [...files].map(([name, { length }]) => [name, length] as const)
  const head = new TextEncoder().encode(`${JSON.stringify(lengths)}\n`)
  const packed = new Uint8Array(lengths.reduce((sum, [, length]) => sum + length, head.length))
  packed.set(head)
  let at = head.length
  for (const file of files.values()) {
    packed.set(file, at)
    at += file.length
  }
  return packed
}
