import { Node2D, Prefab } from '#engine'
import { usePictureLoader } from '#engine/2d/pictures'
import type { PrefabNode } from '#engine/formats'
import type { Loader, LoadType, Resource } from '#engine/services'
import * as cells from '#ui/cells/index'
import { EffectManager } from '#ui/effects/effectManager'
import { TCreator } from '#ui/kit/tCreator'
import { PanelClasses, type PanelModules } from '#ui/panels/panelClasses'
import { UIManager } from '#ui/panels/uiManager'
import { testHubs } from './testHubs'

/** A node of a prefab; what doesn't matter may be left out. */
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
 * The real hubs with real nodes and the real UI manager, but no canvas. Files that are in `files` are there as soon as
 * the loader starts on them; the others come when the test says so.
 */
export function testScreen({ tables, panels = {} }: { tables?: Parameters<typeof testHubs>[0]; panels?: PanelModules } = {}) {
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
  /** Loaded and not yet destroyed. */
  const loaded = new Set<string>()

  const answer = (url: string, file: PrefabNode | object | null) => {
    const { type, done } = waiting.get(url)!
    waiting.delete(url)
    if (!file) {
      done(null)
      return
    }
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
  // Pictures come with no file: nodes only note their addresses.
  usePictureLoader({ ...(loader as Loader), load() {} })

  return {
    ...hubs,
    root,
    files,
    loaded,
    /** Files asked for and not yet answered. */
    get waiting(): string[] {
      return [...waiting.keys()]
    },
    /** The loader's answer to a file that it was asked for; null when it is missing. */
    arrive: answer,
  }
}
