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
  /** The screen that it led to last. */
  leadsTo?: string
}

/** Chooses among controls: the untried ones first, then those that lead to screens with untried ones. */
export class Curiosity {
  /** By path and label. */
  private readonly memories = new Map<string, Map<string, Memory>>()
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
    const memory = getOrMake(labels, labels.has(label) || labels.size < LABELS ? label : '', (): Memory => ({ tries: 0 }))
    memory.tries++
    memory.leadsTo = leadsTo
  }

  private worthOf({ kind, path, label }: Control, screen: string): number {
    const labels = this.memories.get(path)
    const memory = labels?.get(label) ?? (labels && labels.size > LABELS ? labels.get('') : undefined)
    if (!memory) return 1
    const beyond = memory.leadsTo === screen ? 0 : FADING * (this.worths.get(memory.leadsTo!) ?? 0)
    // A way that was often taken for nothing is given up. A list may hold more each time that it is dragged.
    const again = kind === 'scroll' ? 0.6 / (1 + memory.tries) : 0.3 / (1 + memory.tries) ** 2
    return Math.max(again, beyond / (1 + memory.tries / 100))
  }
}
