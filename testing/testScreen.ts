import { Node2D, Prefab } from '#engine'
import { usePictureLoader } from '#engine/2d/pictures'
import type { PrefabNode } from '#engine/formats'
import type { Loader, LoadType, Resource } from '#engine/services'
import * as cells from '#ui/cells/index'
import { EffectManager } from '#ui/effects/effectManager'
import { TCreator } from '#ui/kit/tCreator'
import { PanelClasses, type PanelModules } from '#ui/panels/panelClasses'
import { UIManager } from '#ui/panels/uiManager'
import { clearStage } from './clearStage'
import { testHubs } from './testHubs'

/** A node of a prefab with default values for all fields that are not given. */
export const prefabNode = (n: string, rest: Partial<PrefabNode> = {}): PrefabNode => ({
  k: 'box',
  n,
  x: 0,
  y: 0,
  w: 100,
  h: 100,
  ...rest,
})

/**
 * The real hubs with real nodes and the real UI manager, but without a canvas. Files in `files` load at once; all others
 * load when the test calls `arrive`.
 */
export function testScreen({ tables, panels = {} }: { tables?: Parameters<typeof testHubs>[0]; panels?: PanelModules } = {}) {
  clearStage()
  const root = new Node2D()
  root.setSize(720, 1280)
  const hubs = testHubs(tables, silent => ({
    ...silent,
    visible: true,
    scene2d: root,
    uiManager: new UIManager(root, new PanelClasses(panels)),
    tCreator: Object.assign(new TCreator(), { cells }),
    effectManager: new EffectManager(),
  }))
  const files = new Map<string, PrefabNode | object | null>()
  const waiting = new Map<string, { type: LoadType; done: (resource: Resource | null) => void }>()
  /** Files that are loaded and not destroyed yet. */
  const loaded = new Set<string>()

  const answer = (url: string, file: PrefabNode | object | null) => {
    const { type, done } = waiting.get(url)!
    if (!file) {
      done(null)
      return
    }
    waiting.delete(url)
    loaded.add(url)
    const data = type === 'prefab' ? new Prefab(url, file as PrefabNode) : file
    done({ url, type, data, lock: false, users: 0, destroyed: false, destroy: () => loaded.delete(url) })
  }
  const loader: Partial<Loader> = {
    load(url, type, done) {
      waiting.set(url, { type, done })
      if (files.has(url)) answer(url, files.get(url)!)
    },
    cancel: url => waiting.delete(url),
    clear: url => loaded.delete(url),
    get: () => null,
    destroyUnused() {},
  }
  Object.assign(hubs.services.loader, loader)
  // Pictures need no file: nodes only store their addresses.
  usePictureLoader({ ...(loader as Loader), load() {} })

  return {
    ...hubs,
    root,
    files,
    loaded,
    /** Requested files that have not loaded yet. */
    get waiting(): string[] {
      return [...waiting.keys()]
    },
    /** Ends the loading of a requested file; null means that it is missing so far. */
    arrive: answer,
  }
}
