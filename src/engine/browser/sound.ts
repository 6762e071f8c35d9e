import type { Howl } from 'howler'
import type { Sound, SoundChannel } from '../services'
import { BrowserMusic } from './music'
import { connectSpeakers } from './speakers'

type Library = typeof import('howler')

/** Sounds by howler, which is loaded with the first of them, and music. */
export class BrowserSound implements Sound {
  readonly #resolve: (url: string) => string
  readonly #report: (error: unknown) => void
  #library: Promise<Library> | null = null
  readonly #files = new Map<string, Howl>()
  readonly #sounds = new Set<Channel>()
  readonly #music = new BrowserMusic()
  /** All sounds together, as howler mixes them. */
  #mixed: AudioNode | null = null
  soundVolume = 1

  constructor(resolve: (url: string) => string, report: (error: unknown) => void) {
    this.#resolve = resolve
    this.#report = report
  }

  get musicVolume(): number {
    return this.#music.volume
  }
  set musicVolume(value: number) {
    this.#music.volume = value
  }

  playMusic(url: string, volume = this.musicVolume): void {
    this.#music.play(this.#resolve(url), volume)
  }

  stopMusic(): void {
    this.#music.stop()
  }

  playSound(url: string, done?: () => void): SoundChannel | null {
    // Until the first tap browsers hold sounds back and would then play all of them together.
    if (navigator.userActivation?.hasBeenActive === false) return null
    const channel = this.#play(url, () => {
      this.#sounds.delete(channel)
      try {
        done?.()
      } catch (error) {
        this.#report(error)
      }
    })
    this.#sounds.add(channel)
    return channel
  }

  stopAllSounds(): void {
    for (const channel of this.#sounds) channel.stop()
    this.#sounds.clear()
  }

  unload(url: string): void {
    for (const channel of this.#sounds) {
      if (channel.url !== url) continue
      channel.stop()
      this.#sounds.delete(channel)
    }
    this.#files.get(url)?.unload()
    this.#files.delete(url)
  }

  #play(url: string, ended: () => void): Channel {
    const channel = new Channel(url, this.soundVolume, ended)
    this.#library ??= import('howler')
    this.#library.then(
      library => {
        if (!channel.over) channel.start(this.#file(url, library))
      },
      error => {
        this.#library = null
        this.#report(error)
        channel.end()
      },
    )
    return channel
  }

  #file(url: string, { Howl, Howler }: Library): Howl {
    let file = this.#files.get(url)
    if (!file) {
      file = new Howl({ src: this.#resolve(url), onloaderror: () => this.unload(url) })
      this.#files.set(url, file)
      // Made with the first file, and by old browsers not at all.
      if (Howler.masterGain && Howler.masterGain !== this.#mixed) {
        this.#mixed = Howler.masterGain
        connectSpeakers(this.#mixed)
      }
    }
    return file
  }
}

class Channel implements SoundChannel {
  readonly url: string
  over = false
  readonly #ended: () => void
  #volume: number
  #file: Howl | null = null
  #id = 0

  constructor(url: string, volume: number, ended: () => void) {
    this.url = url
    this.#volume = volume
    this.#ended = ended
  }

  get volume(): number {
    return this.#volume
  }

  set volume(value: number) {
    this.#volume = Math.min(Math.max(value, 0), 1)
    this.#file?.volume(this.#volume, this.#id)
  }

  start(file: Howl): void {
    this.#file = file
    file.on('loaderror', this.end)
    this.#id = file.play()
    this.volume = this.#volume
    file.once('end', this.end, this.#id).once('playerror', this.end, this.#id)
  }

  readonly end = (): void => {
    if (this.over) return
    this.#leave()
    this.#ended()
  }

  stop(): void {
    if (this.over) return
    this.#leave()
    this.#file?.stop(this.#id)
  }

  #leave(): void {
    this.over = true
    this.#file?.off('loaderror', this.end)
  }
}
