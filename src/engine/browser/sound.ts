import type { Howl } from 'howler'
import type { Sound, SoundChannel } from '../services'

type Library = typeof import('howler')

/** Sounds and music by howler, which is loaded with the first of them. */
export class BrowserSound implements Sound {
  readonly #resolve: (url: string) => string
  readonly #report: (error: unknown) => void
  #library: Promise<Library> | null = null
  readonly #files = new Map<string, Howl>()
  readonly #sounds = new Set<Channel>()
  #music: Channel | null = null
  #musicVolume = 1
  soundVolume = 1

  constructor(resolve: (url: string) => string, report: (error: unknown) => void) {
    this.#resolve = resolve
    this.#report = report
    // Nobody wants to hear a game that he has put away.
    document.addEventListener('visibilitychange', () => this.#music?.hold(document.hidden))
  }

  get musicVolume(): number {
    return this.#musicVolume
  }

  set musicVolume(value: number) {
    this.#musicVolume = value
    if (this.#music) this.#music.volume = value
  }

  playMusic(url: string, volume = this.#musicVolume): SoundChannel | null {
    this.stopMusic()
    this.#music = this.#play(url, true, volume, () => {})
    return this.#music
  }

  stopMusic(): void {
    this.#music?.stop()
    this.#music = null
  }

  playSound(url: string, done?: () => void): SoundChannel | null {
    // Until the first tap browsers hold sounds back and would then play all of them together.
    if (navigator.userActivation?.hasBeenActive === false) return null
    const channel = this.#play(url, false, this.soundVolume, () => {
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

  #play(url: string, music: boolean, volume: number, ended: () => void): Channel {
    const channel = new Channel(url, music, volume, ended)
    this.#library ??= import('howler')
    this.#library.then(
      library => {
        if (!channel.over) channel.start(this.#file(url, music, library))
      },
      error => {
        this.#library = null
        this.#report(error)
        channel.end()
      },
    )
    return channel
  }

  #file(url: string, music: boolean, { Howl }: Library): Howl {
    let file = this.#files.get(url)
    if (!file) {
      // Music streams; held as decoded samples it would take ten times its size.
      file = new Howl({ src: this.#resolve(url), html5: music, loop: music, onloaderror: () => this.unload(url) })
      this.#files.set(url, file)
    }
    return file
  }
}

class Channel implements SoundChannel {
  readonly url: string
  over = false
  readonly #music: boolean
  readonly #ended: () => void
  #volume: number
  #file: Howl | null = null
  #id = 0

  constructor(url: string, music: boolean, volume: number, ended: () => void) {
    this.url = url
    this.#music = music
    this.#volume = volume
    this.#ended = ended
  }

  get volume(): number {
    return this.#volume
  }

  set volume(value: number) {
    this.#volume = Math.min(Math.max(value, 0), 1)
    this.#file?.volume(this.#volume, this.#id)
    // Streams on iOS know no volume, only silence.
    if (this.#music) this.#file?.mute(this.#volume === 0, this.#id)
  }

  start(file: Howl): void {
    this.#file = file
    file.on('loaderror', this.end)
    this.#id = file.play()
    this.volume = this.#volume
    if (this.#music) file.on('playerror', () => file.once('unlock', () => !this.over && file.play(this.#id)), this.#id)
    else file.once('end', this.end, this.#id).once('playerror', this.end, this.#id)
    if (this.#music && document.hidden) this.hold(true)
  }

  hold(silent: boolean): void {
    if (silent) this.#file?.pause(this.#id)
    else if (!this.#file?.playing(this.#id)) this.#file?.play(this.#id)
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
