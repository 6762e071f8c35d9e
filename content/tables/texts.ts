// Texts that stand in the rows themselves. Their ids follow from their words, so that the rows and the
// text packs, which are written apart, always agree.

const texts = new Map<number, string>()

/** The id of a text for players. */
export function say(text: string): number {
  let hash = 0x811c9dc5
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 0x01000193) >>> 0
  return sayAs(1_000_000_000 + (hash % 1_000_000_000), text)
}

/** A text whose id others compute, such as the name of a skill. */
export function sayAs(id: number, text: string): number {
  const known = texts.get(id)
  if (known !== undefined && known !== text) throw new Error(`"${known}" and "${text}" have the same id ${id}: change a word`)
  texts.set(id, text)
  return id
}

export const allTexts = (): Record<number, string> => Object.fromEntries(texts)
