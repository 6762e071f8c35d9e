/**
 * Characters that others see as nothing, a gap or a speck: blanks, accents without a letter, and those that no font has. Emoji
 * need some of them.
 */
const UNSEEN = /[\s\p{C}\p{M}\p{Default_Ignorable_Code_Point}\u2800]/gu

/** How a name looks to others. */
const lookOf = (name: string) => name.normalize('NFKC').replace(UNSEEN, '')

/** Whether something can have this name: others must see it, in one line. An accent needs a letter before it. */
export const isName = (name: string): boolean => lookOf(name) !== '' && !/^\p{M}|[\p{Cc}\p{Cf}\p{Zl}\p{Zp}]/u.test(name)

/** Names under which the game itself speaks. */
const GAME = /^(系统|客服)$|\bgm(?![a-z])/i

/** Whether others would take a player with this name for one of `others`, or for the game. */
export function isTaken(name: string, others: readonly string[]): boolean {
  const look = lookOf(name)
  return GAME.test(look) || GAME.test(name) || others.some(other => lookOf(other) === look)
}

/** With blanks in place of line breaks and other control characters. */
export const inOneLine = (text: string): string => text.replace(/[\p{Cc}\u2028\u2029]+/gu, ' ')
