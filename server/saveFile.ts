import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, statSync } from 'node:fs'
import { appendFile, writeFile } from 'node:fs/promises'
import { dirname } from 'node:path'
import type { SavedPlayer } from './game/gameServer'
import type { Saved } from './world'

/** An order that was paid with money. */
export interface PaidOrder {
  account: string
  serverId: number
  bill: string
  /** In hundredths. */
  amount: number
}

/**
 * Keeps the players between two starts. All of them are written from time to time, so that a killed server loses the last moments
 * of everybody alike. Only what was paid with money may not be lost: a second file lists the orders since then.
 */
export class SaveFile {
  private readonly ordersFile: string
  /** Number of orders so far, and of those that are not handled yet. */
  private orders = 0
  private waiting = 0
  private writing = Promise.resolve()
  /** The file as this server has left it. The first save takes it over from a server that was started earlier. */
  private own: string | undefined

  constructor(private readonly file: string) {
    this.ordersFile = `${file}.orders`
  }

  read(): Partial<Saved> {
    const orders = readOrders(this.ordersFile)
    return { ...(existsSync(this.file) && this.parse(readFileSync(this.file))), orders }
  }

  /** A damaged file is renamed, since it may be repaired by hand. */
  private parse(data: Buffer): Saved | undefined {
    try {
      const saved = parseLines(data)
      if (!saved.players.every(player => player.id && player.parts)) throw new Error('a player is incomplete')
      return saved
    } catch (error) {
      const aside = `${this.file}.damaged-${Date.now()}`
      renameSync(this.file, aside)
      console.warn(`${this.file} can't be read (${error}). It is kept as ${aside}, and all players start anew.`)
    }
  }

  /**
   * Saves the state at which `textOf` is called. The file is replaced only after everything is on the disk: half a file would lose
   * all players. Others get their answers between two pieces of the text.
   */
  write(textOf: () => Iterable<string>): Promise<void> {
    this.writing = this.writing
      .catch(() => {})
      .then(async () => {
        this.prepare()
        const { orders, waiting } = this
        // When this server takes the file over, the other one may be writing.
        const next = `${this.file}.${this.own ? 'new' : 'first'}`
        await writeFile(next, textOf(), { flush: true })
        this.prepare()
        renameSync(next, this.file)
        this.own = stateOf(this.file)
        if (waiting === 0 && orders === this.orders) rmSync(this.ordersFile, { force: true })
      })
    return this.writing
  }

  /** Fails if another server has taken the file over. */
  private prepare(): void {
    mkdirSync(dirname(this.file), { recursive: true })
    const found = stateOf(this.file)
    if (this.own && found && found !== this.own)
      throw new Error('something else has changed it, such as a server that was started later')
  }

  /** Runs `pay` once the order is on the disk. */
  readonly keepOrder = async <T>(order: PaidOrder, pay: () => T): Promise<T> => {
    this.prepare()
    this.orders++
    this.waiting++
    try {
      await appendFile(this.ordersFile, `\n${JSON.stringify(order)}`, { flush: true })
      return pay()
    } finally {
      this.waiting--
    }
  }
}

/** Reads the players line by line, as they are written: no string could hold all of them. The rest of the file is read as a whole. */
function parseLines(data: Buffer): Saved {
  const players: SavedPlayer[] = []
  const rest: string[] = []
  for (let from = 0, to = 0; to < data.length; from = to + 1) {
    to = data.indexOf('\n', from)
    if (to < 0) to = data.length
    const line = data.toString('utf8', from, to)
    if (line.startsWith('{"id":') && line.endsWith('},')) players.push(JSON.parse(line.slice(0, -1)))
    else rest.push(line)
  }
  const saved: Saved = JSON.parse(rest.join('\n'))
  return { ...saved, players: [...players, ...saved.players] }
}

/** Tells whether a file has been replaced or changed. */
function stateOf(file: string): string | undefined {
  const found = statSync(file, { throwIfNoEntry: false })
  return found && `${found.ino} ${found.mtimeMs}`
}

/** A line may be half written. Its order was not confirmed, so the provider reports it again. */
function readOrders(file: string): PaidOrder[] {
  if (!existsSync(file)) return []
  return readFileSync(file, 'utf8')
    .split('\n')
    .flatMap(line => {
      try {
        const order: Partial<PaidOrder> | null = JSON.parse(line)
        return order?.account && order.bill ? [order as PaidOrder] : []
      } catch {
        return []
      }
    })
}
