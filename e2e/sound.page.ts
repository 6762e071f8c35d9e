import { createBrowserServices } from '#engine/browser/index'

// Sounds as the browser plays them, for sound.test.ts.

const { sound } = await createBrowserServices()
const test = {
  /** Plays a sound, does something to it, and tells whether its end was heard. */
  async hears(url: string, then: 'wait' | 'stop' | 'stopAll' | 'unload' = 'wait'): Promise<boolean | null> {
    let heard = false
    const channel = sound.playSound(url, () => {
      heard = true
    })
    if (!channel) return null
    await new Promise(done => setTimeout(done, 100))
    if (then === 'stop') channel.stop()
    if (then === 'stopAll') sound.stopAllSounds()
    if (then === 'unload') sound.unload(url)
    const most = then === 'wait' ? 80 : 30
    for (let i = 0; i < most && !heard; i++) await new Promise(done => setTimeout(done, 50))
    return heard
  },
}

declare global {
  var sounds: typeof test
}
globalThis.sounds = test
