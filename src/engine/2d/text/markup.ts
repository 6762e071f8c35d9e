import { parseColor } from '../color'

/** A stretch of rich text in one colour, perhaps with an outline, or an inline picture. */
export type Run =
  | { kind: 'text'; text: string; color: number | null; edge: number | null; link: string | null }
  | { kind: 'picture'; src: string; width: number; height: number; link: string | null }

/** Pictures come from the client's own files only. */
const ownPicture = /^resources\/[\w\-/.]+\.(png|jpg)$/i

const tag = /<(font|img|a)\b([^<>]*)>|<\/(font|img|a)>|<br\s*\/?>/gi

const attribute = (text: string, name: string): string =>
  new RegExp(`\\b${name}\\s*=\\s*(?:'([^']*)'|"([^"]*)"|([^\\s'"]+))`, 'i')
    .exec(text)
    ?.slice(1)
    .find(value => value !== undefined) ?? ''

/** Signs by the names that rich text and web editors give them. Here, each sign follows its name. */
const signs = new Map(
  `lt< gt> amp& quot" lbrace{ nbsp\u00a0 ensp\u2002 emsp\u2003 lsquo‘ rsquo’ ldquo“ rdquo” hellip… ndash– mdash— middot· bull•
   times× divide÷ plusmn± ne≠ ge≥ le≤ deg° larr← uarr↑ rarr→ darr↓ yen¥ copy© reg® trade™`
    .split(/[ \n]+/)
    .map(sign => [sign.slice(0, -1), sign.slice(-1)]),
)

const plain = (text: string) =>
  text.replace(/&(?:#(\d{1,6})|(\w+));/g, (sign, code, name) =>
    code ? String.fromCodePoint(Number(code)) : (signs.get(name) ?? sign),
  )

/** Makes a text of players or servers harmless inside a rich text: neither a tag nor a placeholder. */
export const escapeMarkup = (text: string): string =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('{', '&lbrace;')

/**
 * Reads the few tags of rich text: `<font color=#rrggbb>..</font>`, with `edge=#rrggbb` for an outline, `<img src='..' width='..' height='..'></img>` (the
 * sizes may be missing), `<a href='name'>..</a>` for a link that hands over its name, and `<br>`. Anything else is text.
 */
export function parseMarkup(source: string): Run[] {
  const runs: Run[] = []
  const fonts: { color: number | null; edge: number | null }[] = []
  let link: string | null = null
  let at = 0
  const push = (text: string) => {
    if (text === '') return
    const color = fonts.findLast(font => font.color !== null)?.color ?? null
    const edge = fonts.findLast(font => font.edge !== null)?.edge ?? null
    const last = runs.at(-1)
    if (last?.kind === 'text' && last.color === color && last.edge === edge && last.link === link) last.text += text
    else runs.push({ kind: 'text', text, color, edge, link })
  }
  for (const match of source.matchAll(tag)) {
    push(plain(source.slice(at, match.index)))
    at = match.index + match[0].length
    const [whole, opened, attributes, closed] = match
    const name = (opened ?? closed ?? '').toLowerCase()
    if (name === 'font') {
      if (opened)
        fonts.push({ color: parseColor(attribute(attributes, 'color')), edge: parseColor(attribute(attributes, 'edge')) })
      else fonts.pop()
    } else if (name === 'a') {
      link = opened ? attribute(attributes, 'href') : null
    } else if (name === 'img') {
      const src = attribute(attributes ?? '', 'src')
      if (opened && ownPicture.test(src) && !src.includes('..')) {
        const size = (key: string) => Math.min(Math.max(Number.parseFloat(attribute(attributes, key)) || 0, 0), 1000)
        runs.push({ kind: 'picture', src, width: size('width'), height: size('height'), link })
      }
    } else if (whole.toLowerCase().startsWith('<br')) push('\n')
  }
  push(plain(source.slice(at)))
  return runs
}
