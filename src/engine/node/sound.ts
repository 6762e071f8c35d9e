import type { Sound, SoundChannel, Timers } from '../services'

/** Nothing is heard, but sounds take their time and end. */
export class SilentSound implements Sound {
  musicVolume = 1
  soundVolume = 1
  /** Milliseconds that every sound lasts. */
  length = 300
  music: string | null = null
  readonly #timer: Timers
  readonly #playing = new Set<SoundChannel & { url: string }>()

  constructor(timer: Timers) {
    this.#timer = timer
  }

  playMusic(url: string, volume = this.musicVolume): void {
    this.music = url
    this.musicVolume = volume
  }

  stopMusic(): void {
    this.music = null
  }

  playSound(url: string, done?: () => void): SoundChannel {
    const channel = { url, volume: this.soundVolume, stop: () => this.#end(channel) }
    this.#playing.add(channel)
    this.#timer.once(this.length, channel, () => {
      this.#end(channel)
      done?.()
    })
    return channel
  }

  stopAllSounds(): void {
    for (const channel of [...this.#playing]) channel.stop()
  }

  unload(url: string): void {
    for (const channel of [...this.#playing]) if (channel.url === url) channel.stop()
  }

  /** Addresses of the sounds that play now. */
  get playing(): string[] {
    return [...this.#playing].map(channel => channel.url)
  }

  #end(channel: SoundChannel & { url: string }): void {
    this.#playing.delete(channel)
    this.#timer.clearAll(channel)
  }
}
