import { type FileSource, Rests } from '../fileSource'
import { readSound } from './soundFile'

/** Milliseconds in which a new screen asks for its pictures. On a slow line these come first. */
const LATER = 300

/** The piece of music that goes round. It stays packed: held as decoded samples it would take ten times its size. */
export class BrowserMusic {
  readonly #loader: FileSource
  /** One for all pieces: phones let an element go on by itself once a tap has started it. */
  readonly #element = new Audio()
  #url = ''
  /** The piece that the element has, and the one that is on its way. */
  #here = ''
  #coming = ''
  /** Also pieces that another one has replaced: on a slow line the player comes back before they are here. */
  readonly #loading = new Set<string>()
  /** Since a piece last played. */
  #rests: Rests | null = null
  #isWanted = false
  #volume = 1

  constructor(loader: FileSource) {
    this.#loader = loader
    this.#element.loop = true
    this.#element.addEventListener('error', () => this.#rest(this.#here, this.#element.error))
    this.#element.addEventListener('playing', () => {
      this.#rests = null
    })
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
    this.#url = url
    this.#isWanted = true
    this.volume = volume
  }

  stop(): void {
    this.#isWanted = false
    this.#follow()
  }

  readonly #follow = (): void => {
    const element = this.#element
    // Silent music rests: some phones play it at full volume whatever they are told.
    if (!this.#isWanted || this.#volume === 0 || document.hidden) {
      element.pause()
      return
    }
    if (this.#here === this.#url) {
      if (element.paused) element.play().catch(() => {})
      return
    }
    element.pause()
    // Only now: who has switched the music off does not pay for its bytes.
    if (this.#coming !== this.#url) void this.#load(this.#url)
  }

  async #load(url: string): Promise<void> {
    this.#coming = url
    if (this.#loading.has(url)) return
    this.#loading.add(url)
    try {
      await new Promise(resolve => setTimeout(resolve, LATER))
      if (this.#coming !== url) return
      const music = await this.#loader.bring(url, readSound, { isFresh: this.#rests !== null, canWait: 'last' })
      if (this.#coming !== url) return
      URL.revokeObjectURL(this.#element.src)
      this.#element.src = URL.createObjectURL(music)
      this.#here = url
      this.#coming = ''
      this.#follow()
    } catch (error) {
      if (this.#coming === url) this.#rest(url, error)
    } finally {
      this.#loading.delete(url)
    }
  }

  /** The piece could not be loaded, or not be played. */
  #rest(url: string, error: unknown): void {
    this.#here = ''
    this.#coming = url
    const again = () => {
      if (this.#coming !== url) return
      this.#coming = ''
      this.#follow()
    }
    this.#rests ??= new Rests()
    setTimeout(again, this.#rests.after(error))
  }
}
