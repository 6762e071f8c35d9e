import type { Howl } from 'howler'
import type { FileSource } from '../fileSource'
import type { Sound, SoundChannel } from '../services'
import { LATE_SOUND } from '../waits'
import { BrowserMusic } from './music'
import { readSound } from './soundFile'
import { connectSpeakers } from './speakers'

type Library = typeof import('howler')

/** Sounds by howler, which is loaded with the first of them, and music. */
export class BrowserSound implements Sound {
  readonly #loader: FileSource
  readonly #report: (error: unknown) => void
  #library: Promise<Library> | null = null
  readonly #files = new Map<string, Promise<Howl>>()
  readonly #sounds = new Set<Channel>()
  readonly #music: BrowserMusic
  /** The audio context in which howler plays. */
  #speakers: AudioContext | null = null
  soundVolume = 1

  constructor(loader: FileSource, report: (error: unknown) => void) {
    this.#loader = loader
    this.#report = report
    this.#music = new BrowserMusic(loader)
  }

  get musicVolume(): number {
    return this.#music.volume
  }
  set musicVolume(value: number) {
    this.#music.volume = value
  }

  playMusic(url: string, volume = this.musicVolume): void {
    this.#music.play(url, volume)
  }

  stopMusic(): void {
    this.#music.stop()
  }

  playSound(url: string, done?: () => void, rate = 1): SoundChannel | null {
    // Until the first tap browsers hold sounds back and would then play all of them together.
    if (navigator.userActivation?.hasBeenActive === false) return null
    // At once, since the speakers of some phones wake only within a tap.
    this.#wakeSpeakers().catch(() => {})
    return this.#play(url, rate, () => {
      try {
        done?.()
      } catch (error) {
        this.#report(error)
      }
    })
  }

  /** Phones put the speakers to sleep for a call, or when headphones are unplugged, and howler takes them for awake. */
  async #wakeSpeakers(): Promise<void> {
    if (this.#speakers?.state !== 'running') await this.#speakers?.resume()
  }

  stopAllSounds(): void {
    for (const channel of this.#sounds) channel.stop()
  }

  unload(url: string): void {
    for (const channel of this.#sounds) if (channel.url === url) channel.stop()
    this.#files.get(url)?.then(
      file => file.unload(),
      () => {},
    )
    this.#files.delete(url)
  }

  #play(url: string, rate: number, ended: () => void): Channel {
    const channel = new Channel(url, rate, this.soundVolume, this.#sounds, ended)
    const late = setTimeout(channel.end, LATE_SOUND)
    this.#file(url)
      .then(async file => {
        // Howler would hold the sound back until the speakers wake: on a phone until the next tap, or the end of a call.
        await this.#wakeSpeakers().catch(channel.end)
        if (!channel.over) channel.start(file)
      }, channel.end)
      .finally(() => clearTimeout(late))
    return channel
  }

  #file(url: string): Promise<Howl> {
    let file = this.#files.get(url)
    if (!file) {
      file = this.#load(url)
      this.#files.set(url, file)
      // After a failure, the file is requested again when the sound is next played.
      file.catch(() => {
        if (this.#files.get(url) === file) this.#files.delete(url)
      })
    }
    return file
  }

  async #load(url: string): Promise<Howl> {
    this.#library ??= import('howler')
    const library = await this.#library.catch(error => {
      this.#library = null
      this.#report(error)
      throw error
    })
    return this.#loader.bring(url, async file => this.#decode(await readSound(file), library))
  }

  async #decode(sound: Blob, { Howl, Howler }: Library): Promise<Howl> {
    const howl = new Howl({ src: await dataUrl(sound), format: 'mp3' })
    // Howler makes its context with the first file, and none in old browsers.
    if (Howler.masterGain && Howler.ctx !== this.#speakers) {
      this.#speakers = Howler.ctx
      connectSpeakers(Howler.masterGain)
    }
    return new Promise((resolve, reject) => {
      howl.once('load', () => resolve(howl))
      howl.once('loaderror', (_, reason) => {
        howl.unload()
        reject(new Error(`no sound: ${reason}`))
      })
    })
  }
}

/** Turns a file into a data address: howler takes only addresses, and would download any other itself. */
const dataUrl = (file: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(file)
  })

class Channel implements SoundChannel {
  readonly url: string
  over = false
  readonly #rate: number
  readonly #playing: Set<Channel>
  readonly #ended: () => void
  #volume: number
  #file: Howl | null = null
  #id = 0

  /** Adds the channel to `playing`, which it leaves when it is over. */
  constructor(url: string, rate: number, volume: number, playing: Set<Channel>, ended: () => void) {
    this.url = url
    this.#rate = rate
    this.#volume = volume
    this.#playing = playing.add(this)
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
    this.#id = file.play()
    this.volume = this.#volume
    if (this.#rate !== 1) file.rate(this.#rate, this.#id)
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

  /** Removes the listeners, too. Files are played for hours, and would keep each channel by an event that has not come. */
  #leave(): void {
    this.over = true
    this.#playing.delete(this)
    this.#file?.off('end', this.end, this.#id).off('playerror', this.end, this.#id)
  }
}
