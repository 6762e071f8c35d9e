import { type ChildProcess, fork } from 'node:child_process'
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { availableParallelism, freemem, platform } from 'node:os'
import { join } from 'node:path'
import type { Job, PackOptions } from './step'
import type { Answer, Order } from './worker'

interface Task {
  job: Job
  done(answer: Answer): void
}

/** Starting a process takes as long as several jobs, so a process is only started for this many jobs. */
const JOBS_PER_START = 4
/** A process grows to some 600 MB, and the server and the build of the client need room beside them. */
const BYTES_PER_PROCESS = 800e6

/** Runs jobs in parallel processes, at most one for each core. If a process dies, only its job fails, not the build. */
export class Workers {
  private readonly waiting: Task[] = []
  private readonly idle: ChildProcess[] = []
  private count = 0

  constructor(
    private readonly pack: PackOptions,
    private readonly folder: string,
    private readonly most = Math.max(1, Math.min(availableParallelism(), Math.floor(memory() / BYTES_PER_PROCESS))),
  ) {}

  run(job: Job): Promise<Answer> {
    return new Promise(done => {
      this.waiting.push({ job, done })
      this.next()
    })
  }

  close(): void {
    for (const worker of this.idle) worker.disconnect()
  }

  private next(): void {
    const needsMore = this.count < this.most && this.waiting.length > this.count * JOBS_PER_START
    const worker = this.idle.pop() ?? (needsMore ? this.start() : undefined)
    if (!worker) return
    const task = this.waiting.shift()
    if (task) this.give(worker, task)
    else this.idle.push(worker)
  }

  private start(): ChildProcess {
    this.count++
    return fork(join(import.meta.dirname, 'worker.ts'), { execArgv: ['--import', 'tsx'] })
  }

  private give(worker: ChildProcess, { job, done }: Task): void {
    mkdirSync(this.folder, { recursive: true })
    const diary = join(this.folder, `worker-${worker.pid}`)
    const end = (answer: Answer) => {
      worker.off('message', answered).off('exit', died)
      rmSync(diary, { force: true })
      done(answer)
      this.next()
    }
    const answered = (answer: unknown) => {
      this.idle.push(worker)
      end(answer as Answer)
    }
    const died = (code: number | null, signal: string | null) => {
      this.count--
      end({ error: `the process ended (${signal ?? code}) while working on ${read(diary)}` })
    }
    worker.once('message', answered).once('exit', died)
    worker.send({ job, pack: this.pack, diary } satisfies Order)
  }
}

/**
 * Returns the bytes of free memory. macOS reports hardly any, but swaps instead of ending processes. Elsewhere a container may
 * have a limit of its own, from which `process.availableMemory()` would also subtract the system's cache of files.
 */
function memory(): number {
  return platform() === 'darwin' ? Infinity : Math.min(freemem(), process.constrainedMemory() || Infinity)
}

function read(file: string): string {
  try {
    return readFileSync(file, 'utf8')
  } catch {
    return 'something that it did not name'
  }
}
