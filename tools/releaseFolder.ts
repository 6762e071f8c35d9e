import { copyFileSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { readFile, writeFile } from 'node:fs/promises'
import { dirname, extname, join } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import { STAMPS, stampOf } from '#content/pack/stamps'
import { stamped } from '#engine/fileSource'
import { isLoose } from '#server/web/files'

// Only three files of a release change their content and keep their name: the page, the notice that it links, and the plain list
// of stamps, by which a running client sees that there is a new release. All others are told apart by their names, so the files of
// several releases may be served side by side, and browsers may keep them for good.

const PAGE = 'index.html'
/** Both the client and the pack say whose work is in them. */
const NOTICE = 'NOTICE.txt'
/** Models are most of the bytes, and the best packing would take minutes for one part in fifty. */
const QUALITY: Record<string, number> = { '.glb': 7 }
const BEST = 11
const AT_ONCE = 8

/** Adds the resource pack to the folder of a built client. */
export function addPack(folder: string, pack: string): void {
  const stamps: Record<string, string> = JSON.parse(readFileSync(join(pack, STAMPS), 'utf8'))
  for (const [file, stamp] of Object.entries(stamps)) {
    const to = join(folder, stamped(file, stamp))
    mkdirSync(dirname(to), { recursive: true })
    copyFileSync(join(pack, file), to)
  }
  const notices = [join(pack, 'resources', NOTICE), join(folder, NOTICE)].map(file => readFileSync(file, 'utf8'))
  writeFileSync(join(folder, NOTICE), notices.join('\n\n'))
  const page = readFileSync(join(folder, PAGE), 'utf8')
  // The first script names all others, and so stands for them.
  const [, script] = /<script [^>]*src="\.\/([^"]+)"/.exec(page)!
  const list = JSON.stringify({ ...stamps, [script]: stampOf(readFileSync(join(folder, script))) })
  const stamp = stampOf(Buffer.from(list))
  for (const name of [STAMPS, stamped(STAMPS, stamp)]) writeFileSync(join(folder, name), list)
  const named = page.replace(/(?<=href=")resources\/[^"]+/g, file => stamped(file, stamps[file]))
  writeFileSync(join(folder, PAGE), named.replace('<html', `<html data-stamps="${stamp}"`))
}

/** Puts a packed copy beside each file that gets smaller, for web servers that send these. */
export async function packFiles(folder: string): Promise<void> {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).map(name => join(folder, name))
  const waiting = files.filter(file => isLoose(file, statSync(file).size)).values()
  const work = async () => {
    for (const file of waiting) await packOne(file)
  }
  await Promise.all(Array.from({ length: AT_ONCE }, work))
}

async function packOne(file: string): Promise<void> {
  const data = await readFile(file)
  const quality = QUALITY[extname(file)] ?? BEST
  const params = { [constants.BROTLI_PARAM_QUALITY]: quality, [constants.BROTLI_PARAM_SIZE_HINT]: data.length }
  await writeFile(`${file}.br`, await promisify(brotliCompress)(data, { params }))
  await writeFile(`${file}.gz`, await promisify(gzip)(data, { level: 9 }))
}
