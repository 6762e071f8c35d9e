import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { appendFile, writeFile } from 'node:fs/promises'
import { dirname } from 'node:path'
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
  /** The file as this server has left it. It belongs to the server that was started last. */
  private own: string | undefined

  constructor(private readonly file: string) {
    this.ordersFile = `${file}.orders`
  }

  /** Also makes the file this server's own: a new one takes its place, by which the server that has used it so far notices. */
  read(): Partial<Saved> {
    const orders = readOrders(this.ordersFile)
    const saved = existsSync(this.file) ? this.parse(readFileSync(this.file, 'utf8')) : undefined
    mkdirSync(dirname(this.file), { recursive: true })
    // Not the name of `write`: the other server may be writing.
    writeFileSync(`${this.file}.taken`, JSON.stringify({ players: [], ...saved, version: undefined }), { flush: true })
    renameSync(`${this.file}.taken`, this.file)
    this.own = stateOf(this.file)
    return { ...saved, orders }
  }

  /** A damaged file is renamed, since it may be repaired by hand. */
  private parse(text: string): Saved | undefined {
    try {
      const saved: Saved = JSON.parse(text)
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
        await writeFile(`${this.file}.new`, textOf(), { flush: true })
        this.prepare()
        renameSync(`${this.file}.new`, this.file)
        this.own = stateOf(this.file)
        if (waiting === 0 && orders === this.orders) rmSync(this.ordersFile, { force: true })
      })
    return this.writing
  }

  /** Fails if the file belongs to another server by now. */
  private prepare(): void {
    mkdirSync(dirname(this.file), { recursive: true })
    const found = stateOf(this.file)
    if (found && found !== this.own) throw new Error('something else has changed it, such as a server that was started later')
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
