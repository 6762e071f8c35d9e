import { compile, type View } from '#content/view/view'
import type { testScreen } from './testScreen'

type Screen = ReturnType<typeof testScreen>

/** Makes the real prefabs of some views available, as created by the content build. */
export function loadViews({ files }: Screen, ...views: View[]): void {
  for (const view of views) {
    files.set(`resources/ui/${view.name}/${view.name}.atlas`, {})
    for (const [name, prefab] of Object.entries(compile(view).prefabs)) files.set(`resources/ui/${view.name}/${name}.lh`, prefab)
  }
}

/** Waits for panels whose code is loaded on demand. */
export async function settle({ services }: Screen, frames = 6, elapsed?: number): Promise<void> {
  for (let i = 0; i < frames; i++) {
    services.step(1, elapsed)
    await new Promise(resolve => setImmediate(resolve))
  }
}
