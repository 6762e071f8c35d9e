import { getOrMake } from '#core/maps'

/** What a control is worth for each screen that lies between it and something untried. */
const FADING = 0.85
/** Chance in the choice: more would wander, less would go round in circles. */
const WHIM = 0.06

interface Memory {
  tries: number
  /** The screen that it led to last. */
  leadsTo?: string
}

/** Chooses among controls: the untried ones first, then those that lead to screens with untried ones. */
export class Curiosity {
  private readonly memories = new Map<string, Memory>()
  /** By screen: the worth of its best control when it was last seen. */
  private readonly worths = new Map<string, number>()

  constructor(private readonly random: () => number) {}

  choose<T extends { key: string }>(screen: string, controls: readonly T[]): T {
    const worths = controls.map(({ key }) => this.worthOf(key, screen))
    this.worths.set(screen, Math.max(...worths))
    const scores = worths.map(worth => worth + this.random() * WHIM)
    return controls[scores.indexOf(Math.max(...scores))]
  }

  learn(key: string, leadsTo: string): void {
    const memory = getOrMake(this.memories, key, (): Memory => ({ tries: 0 }))
    memory.tries++
    memory.leadsTo = leadsTo
  }

  private worthOf(key: string, screen: string): number {
    const memory = this.memories.get(key)
    if (!memory) return 1
    const beyond = memory.leadsTo === screen ? 0 : FADING * (this.worths.get(memory.leadsTo!) ?? 0)
    // A way that was often taken for nothing is given up.
    return Math.max(0.3 / (1 + memory.tries) ** 2, beyond / (1 + memory.tries / 100))
  }
}
