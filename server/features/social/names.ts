/** What nobody sees. Emoji need some of it. */
const INVISIBLE = /[\p{Cc}\p{Cf}\p{Default_Ignorable_Code_Point}\u2800]/gu

/** How a name looks to others. */
const lookOf = (name: string) => name.normalize().replace(INVISIBLE, '').replace(/\s+/g, ' ').trim()

/** Whether something can have this name: others must see all of it, in one line. An accent needs a letter before it. */
export const isName = (name: string): boolean => /^\P{M}/u.test(lookOf(name)) && !/[\p{Cc}\p{Cf}\p{Zl}\p{Zp}]/u.test(name)

/** Whether others would take one name for the other. Names from older files may hold invisible characters. */
export const looksLike = (name: string, other: string): boolean => lookOf(name) === lookOf(other)

/** With blanks in place of line breaks and other control characters. */
export const inOneLine = (text: string): string => text.replace(/[\p{Cc}\u2028\u2029]+/gu, ' ')
