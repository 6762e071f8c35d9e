import { platform } from '#core/platform'
import { SCRIPT_START } from '#engine/waits'

/** Where a script lies: a built page names them (`vite.config.ts`). Without a build each module comes by itself. */
function addressOf(name: string): string[] {
  const known = document.querySelector<HTMLMetaElement>(`meta[name="${name}"]`)
  return known ? [new URL(known.content, document.baseURI).href] : []
}

/** Loads a script into the browser's cache. Like any other file, it comes whole, and again if it is damaged. */
const bring = (address: string) =>
  new Promise<boolean>(done => platform.loader.load(address, 'script', file => done(file !== null)))

/**
 * Loads scripts and runs them, in this order. An `import` alone would not do: a browser waits for ever for a script whose
 * download has stopped, and WebKit never asks again for one that has failed.
 */
export async function runScripts(...names: readonly string[]): Promise<void> {
  const begun = performance.now()
  const scripts = names.flatMap(addressOf).map(address => ({ address, hasCome: bring(address) }))
  for (const { address, hasCome } of scripts) {
    if (!(await hasCome)) throw new Error(`no script ${address}`)
    // A private window of WebKit keeps no files, so that the import loads the script once more.
    const longest = SCRIPT_START + 2 * (performance.now() - begun)
    const late = new Promise((_, fail) => setTimeout(fail, longest, new Error(`silent: ${address}`)))
    await Promise.race([import(/* @vite-ignore */ address), late])
  }
}
