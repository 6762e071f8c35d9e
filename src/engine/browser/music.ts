/** The piece of music that goes round. It streams: held as decoded samples it would take ten times its size. */
export class BrowserMusic {
  /** One for all pieces: phones let an element go on by itself once a tap has started it. */
  readonly #element = new Audio()
  #isWanted = false
  #volume = 1

  constructor() {
    this.#element.loop = true
    // Who has switched the music off does not pay for its bytes.
    this.#element.preload = 'none'
    // Nobody wants to hear a game that he has put away.
    document.addEventListener('visibilitychange', this.#follow)
    // Browsers refuse music before the first tap, and phones end it for a call: every tap tries again.
    for (const type of ['pointerup', 'touchend', 'keydown']) addEventListener(type, this.#follow, true)
  }

  get volume(): number {
    return this.#volume
  }
  set volume(value: number) {
    this.#volume = Math.min(Math.max(value, 0), 1)
    this.#element.volume = this.#volume
    this.#follow()
  }

  play(url: string, volume: number): void {
    this.#element.src = url
    this.#isWanted = true
    this.volume = volume
  }

  stop(): void {
    this.#isWanted = false
    this.#follow()
  }

  readonly #follow = (event?: Event): void => {
    const element = this.#element
    // Silent music rests: some phones play it at full volume whatever they are told.
    if (!this.#isWanted || this.#volume === 0 || document.hidden) {
      element.pause()
      return
    }
    if (element.error) {
      // The connection was lost, or there is no such file: a fade would ask for it in each of its frames.
      if (!event) return
      element.load()
    }
    if (element.paused) element.play().catch(() => {})
  }
}
