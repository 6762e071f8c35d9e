import { platform } from '#core/platform'
import { SCRIPT_START } from '#engine/waits'

/** Where a script lies: a built page names them (`vite.config.ts`). Without a build each module comes by itself. */
function addressOf(name: string): string[] {
  const known = document.querySelector<HTMLMetaElement>(`meta[name="${name}"]`)
  return known ? [new URL(known.content, document.baseURI).href] : []
}

/** Brings a script into the browser's cache, like any other file: whole, and anew where it is damaged. */
const bring = (address: string) =>
  new Promise<boolean>(done => platform.loader.load(address, 'script', file => done(file !== null)))

/**
 * Brings scripts and runs them, in this order. A browser by itself waits for ever for one that has fallen silent, and WebKit never
 * asks again for one that has failed.
 */
export async function runScripts(...names: readonly string[]): Promise<void> {
  const begun = performance.now()
  const scripts = names.flatMap(addressOf).map(address => ({ address, hasCome: bring(address) }))
  for (const { address, hasCome } of scripts) {
    if (!(await hasCome)) throw new Error(`no script ${address}`)
    // A private window of WebKit keeps nothing: there it comes once more.
    const longest = SCRIPT_START + 2 * (performance.now() - begun)
    const late = new Promise((_, fail) => setTimeout(fail, longest, new Error(`silent: ${address}`)))
    await Promise.race([import(/* @vite-ignore */ address), late])
  }
}
