const NEWLINE = 10

/** Takes apart what the content build has packed together. The files share the memory of what they came in. */
export function unpackFiles(packed: Uint8Array<ArrayBuffer>): Map<string, Uint8Array<ArrayBuffer>> {
  let at = packed.indexOf(NEWLINE) + 1
  const lengths: [name: string, length: number][] = JSON.parse(new TextDecoder().decode(packed.subarray(0, at)))
  const files = new Map<string, Uint8Array<ArrayBuffer>>()
  for (const [name, length] of lengths) {
    files.set(name, packed.subarray(at, at + length))
    at += length
  }
  if (at !== packed.length) throw new Error('the packed files are incomplete')
  return files
}
