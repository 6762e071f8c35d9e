// Texts that are written directly in the rows. Their ids are calculated from the words, so that the rows and the
// text packs, which are built separately, always match.

const texts = new Map<number, string>()

/** Registers a text for players and returns its id. */
export function say(text: string): number {
  let hash = 0x811c9dc5
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 0x01000193) >>> 0
  return sayAs(1_000_000_000 + (hash % 1_000_000_000), text)
}

/** Registers a text with a given id, such as the name of a skill, whose id the client calculates. */
export function sayAs(id: number, text: string): number {
  const known = texts.get(id)
  if (known !== undefined && known !== text) throw new Error(`"${known}" and "${text}" have the same id ${id}: change a word`)
  texts.set(id, text)
  return id
}

export const allTexts = (): Record<number, string> => Object.fromEntries(texts)
