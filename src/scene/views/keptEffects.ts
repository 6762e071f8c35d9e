import type { Tl3DEffect } from '../effects/tl3DEffect'

/** Effects that end by themselves but may have to end early. An effect that has ended, or has a new owner, is left alone. */
export class KeptEffects {
  private readonly effects: Tl3DEffect[] = []
  private readonly uses: number[] = []

  add(effect: Tl3DEffect): void {
    const { effects, uses } = this
    let slot = 0
    while (slot < effects.length && effects[slot].use === uses[slot] && effects[slot] !== effect) slot++
    effects[slot] = effect
    uses[slot] = effect.use
  }

  clear(): void {
    while (this.effects.length > 0) {
      const effect = this.effects.pop()!
      if (effect.use === this.uses.pop()) effect.dispose()
    }
  }
}
