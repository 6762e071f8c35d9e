import { getOrMake } from '#core/maps'
import type { Control } from './controls'

/** What a control is worth for each screen that lies between it and something untried. */
const FADING = 0.85
/** Chance in the choice: more would wander, less would go round in circles. */
const WHIM = 0.06

/** Words that may tell apart the controls of one path: lists of players have no end. */
const LABELS = 40

interface Memory {
  tries: number
  /** How often it led to a screen never seen before. */
  finds: number
  /** The screen that it led to last. */
  leadsTo?: string
}

const forgetful = (): Memory => ({ tries: 0, finds: 0 })

/** Chooses among controls: untried ones that promise something new, or those that lead to screens with such ones. */
export class Curiosity {
  /** Of single controls, by path and label. */
  private readonly memories = new Map<string, Map<string, Memory>>()
  /** Of controls that are alike, by path or by name: most item cells show the same tip, most close buttons close. */
  private readonly kinds = new Map<string, Memory>()
  /** By screen: the worth of its best control when it was last seen. */
  private readonly worths = new Map<string, number>()

  constructor(private readonly random: () => number) {}

  choose(screen: string, controls: readonly Control[]): Control {
    const worths = controls.map(control => this.worthOf(control, screen))
    this.worths.set(screen, Math.max(...worths))
    const scores = worths.map(worth => worth + this.random() * WHIM)
    return controls[scores.indexOf(Math.max(...scores))]
  }

  learn({ path, label }: Control, leadsTo: string): void {
    const labels = getOrMake(this.memories, path, () => new Map<string, Memory>())
    const own = getOrMake(labels, labels.has(label) || labels.size < LABELS ? label : '', forgetful)
    const isFind = !this.worths.has(leadsTo)
    for (const memory of [own, getOrMake(this.kinds, path, forgetful), getOrMake(this.kinds, nameIn(path), forgetful)]) {
      memory.tries++
      if (isFind) memory.finds++
      memory.leadsTo = leadsTo
    }
  }

  private worthOf({ kind, path, label, speaks }: Control, screen: string): number {
    const labels = this.memories.get(path)
    if (!labels) return 0.5 + 0.5 * this.promiseOf(nameIn(path))
    const memory = labels.get(label) ?? (labels.size > LABELS ? labels.get('') : undefined)
    const least = speaks ? 0.6 : 0.2
    if (!memory) return least + (1 - least) * this.promiseOf(path)
    const beyond = memory.leadsTo === screen ? 0 : FADING * (this.worths.get(memory.leadsTo!) ?? 0)
    // A way that was often taken for nothing is given up. A list may hold more each time that it is dragged.
    const again = kind === 'scroll' ? 0.6 / (1 + memory.tries) : 0.3 / (1 + memory.tries) ** 2
    return Math.max(again, beyond / (1 + memory.tries / 100))
  }

  private promiseOf(kind: string): number {
    const { finds, tries } = this.kinds.get(kind) ?? forgetful()
    return (finds + 1) / (tries + 1)
  }
}

/** The last name of a path. */
const nameIn = (path: string): string => path.match(/[^/# ]+(?=[/#]*$)/)?.[0] ?? ''
