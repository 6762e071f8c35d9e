import { getOrMake } from '#core/maps'
import type { Control } from './controls'

/** The value of an untried control is multiplied by this for each screen on the way to it. */
const FADING = 0.85
/** Share of random choices. With more, the player wanders around; with less, it repeats itself. */
const WHIM = 0.06

/** The most labels that are remembered for one path, since lists of players are endless. */
const LABELS = 40

interface Memory {
  tries: number
  /** How often the control has opened a screen that was never seen before. */
  finds: number
  /** The screen that it opened last. */
  leadsTo?: string
}

const forgetful = (): Memory => ({ tries: 0, finds: 0 })

/** Chooses a control: an untried one that may show something new, or one that leads to a screen with such controls. */
export class Curiosity {
  /** Memories of single controls, by path and label. */
  private readonly memories = new Map<string, Map<string, Memory>>()
  /** Memories of similar controls, by path or name: most item cells show the same tip, most close buttons close. */
  private readonly kinds = new Map<string, Memory>()
  /** The value of each screen's best control when the screen was last seen. */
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
    const ofLabel = getOrMake(labels, labels.has(label) || labels.size < LABELS ? label : '', forgetful)
    const isFind = !this.worths.has(leadsTo)
    for (const memory of [ofLabel, getOrMake(this.kinds, path, forgetful), getOrMake(this.kinds, nameIn(path), forgetful)]) {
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
    // The value falls with each try that found nothing. It falls more slowly for lists, which may show more after each drag.
    const again = kind === 'scroll' ? 0.6 / (1 + memory.tries) : 0.3 / (1 + memory.tries) ** 2
    return Math.max(again, beyond / (1 + memory.tries / 100))
  }

  private promiseOf(kind: string): number {
    const { finds, tries } = this.kinds.get(kind) ?? forgetful()
    return (finds + 1) / (tries + 1)
  }
}

/** The last name in a path. */
const nameIn = (path: string): string => path.match(/[^/# ]+(?=[/#]*$)/)?.[0] ?? ''
