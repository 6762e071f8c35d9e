import type { Loader } from '../services'
import type { Picture, PictureFile } from './picture'

/** Something that is told when its picture has come or could not be loaded. After a failure, the picture may still come. */
export interface PictureWaiter {
  pictureArrived(address: string, picture: Picture | null): void
}

/** The pictures of one sheet file by name. */
export class Sheet {
  readonly url: string
  readonly pictures: ReadonlyMap<string, Picture>
  readonly files: readonly PictureFile[]

  constructor(url: string, pictures: ReadonlyMap<string, Picture>, files: readonly PictureFile[]) {
    this.url = url
    this.pictures = pictures
    this.files = files
  }

  get users(): number {
    return this.files.reduce((sum, file) => sum + file.users.size, 0)
  }
}

interface Awaited {
  readonly waiters: Set<PictureWaiter>
  readonly arrived: () => void
  /** Whether the picture could not be loaded. New windows don't wait for it any more. */
  hasFailed: boolean
}

const loose = new Map<string, Picture>()
const sheets = new Map<string, Sheet>()
/** Results of `findPicture` since a file last came or went. */
const results = new Map<string, Picture>()
const waiting = new Map<string, Awaited>()
/** Images whose picture is not loaded but made, and not ready yet. */
export const expecting = new Set<PictureWaiter>()
let loader: Loader | null = null

/** Sets the loader for pictures that are asked for before they were loaded. */
export function usePictureLoader(source: Loader | null): void {
  loader = source
  // What the loader before was asked for does not come any more.
  waiting.clear()
}

const folderOf = (sheetUrl: string) => sheetUrl.replace(/\.[^./]+$/, '')

export function addSheet(sheet: Sheet): void {
  results.clear()
  sheets.set(folderOf(sheet.url), sheet)
}

export function removeSheet(sheet: Sheet): void {
  results.clear()
  if (sheets.get(folderOf(sheet.url)) === sheet) sheets.delete(folderOf(sheet.url))
  for (const file of sheet.files) file.destroy()
}

export function addPicture(address: string, picture: Picture): void {
  results.clear()
  loose.set(address, picture)
}

export function removePicture(address: string, picture: Picture): void {
  results.clear()
  if (loose.get(address) === picture) loose.delete(address)
  picture.file.destroy()
}

/** The picture at an address: in a loaded sheet, or a loaded file of its own. */
export function findPicture(address: string): Picture | null {
  const known = results.get(address)
  if (known) return known
  const cut = address.lastIndexOf('/')
  const picture = loose.get(address) ?? sheets.get(address.slice(0, cut))?.pictures.get(nameOf(address.slice(cut + 1)))
  if (!picture) return null
  results.set(address, picture)
  return picture
}

const nameOf = (file: string) => {
  const dot = file.lastIndexOf('.')
  return dot < 0 ? file : file.slice(0, dot)
}

/** The sheet that an address lies in by its form: `.../V/V/name.png`, or `.../atlas/A/B/name.png`. */
function sheetOf(address: string): string | null {
  const folder = address.slice(0, address.lastIndexOf('/'))
  return /(^|\/)([^/]+)\/\2$/.test(folder) || /(^|\/)atlas\/[^/]+\/[^/]+$/.test(folder) ? `${folder}.atlas` : null
}

/** The file that brings the picture of an address: its sheet, or itself. */
export const sourceOf = (address: string): string => sheetOf(address) ?? address

/** Loads the file that holds the picture of an address, and tells the waiter. */
export function awaitPicture(address: string, waiter: PictureWaiter): void {
  const awaited = waiting.get(address) ?? { waiters: new Set(), arrived: () => settle(address), hasFailed: true }
  waiting.set(address, awaited)
  awaited.waiters.add(waiter)
  if (!awaited.hasFailed) return
  awaited.hasFailed = false
  if (loader) loader.load(sourceOf(address), sheetOf(address) ? 'sheet' : 'picture', awaited.arrived, { keep: true })
  else awaited.arrived()
}

/** Notes whether a picture that is made for the waiter, such as that of a 3D figure, is still to come. */
export function expectPicture(waiter: PictureWaiter, isComing: boolean): void {
  if (isComing) expecting.add(waiter)
  else expecting.delete(waiter)
}

/** Whether something that meets the condition `such` waits for a picture. */
export function isAwaited(such: (waiter: PictureWaiter) => boolean): boolean {
  for (const waiter of expecting) if (such(waiter)) return true
  for (const { waiters, hasFailed } of waiting.values())
    if (!hasFailed) for (const waiter of waiters) if (such(waiter)) return true
  return false
}

export function forgetPicture(address: string, waiter: PictureWaiter): void {
  const awaited = waiting.get(address)
  awaited?.waiters.delete(waiter)
  if (awaited?.hasFailed) dropIfUnwanted(address, awaited)
}

function dropIfUnwanted(address: string, { waiters, arrived }: Awaited): void {
  if (waiters.size > 0) return
  waiting.delete(address)
  loader?.cancel(sourceOf(address), arrived)
}

function settle(address: string): void {
  const awaited = waiting.get(address)
  if (!awaited) return
  const waiters = [...awaited.waiters]
  const picture = findPicture(address)
  if (picture) waiting.delete(address)
  else {
    awaited.hasFailed = true
    dropIfUnwanted(address, awaited)
    if (waiters.length > 0) console.warn(`missing picture: ${address}`)
  }
  for (const waiter of waiters) waiter.pictureArrived(address, picture)
}
