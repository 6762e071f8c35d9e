import type { PanelInfo } from '#config/panels/panelInfo'
import { platform } from '#core/platform'
import type { Prefab } from '#engine'
import type { LoadType, Resource } from '#engine/services'
import { configHub, managerHub } from '#hubs'

/** By the class of a panel, which panels its buttons open. Written by the content build. */
const LEADS = 'resources/leads.json'
/** Panels whose files are held. Their pictures stay packed until they are shown. */
const HELD = 150
/** What closed panels have shown stays loaded: this many of the latest pictures and cells, and of the figures. */
const KINDS = [
  { files: /^resources\/(ui|res\/spine)\//, most: 200 },
  { files: /^resources\/res\/role\//, most: 12 },
]
/** Panels that may wait to be loaded: only the latest are still likely. */
const WAITING = 40
/** A frame that takes longer stutters. */
const SMOOTH_MS = 45
/** Frames in a row without a stutter, a load or an opening panel, after which the game counts as quiet. */
const CALM = 10

interface AheadHost {
  /** Also a panel that is late needs the line for itself. */
  readonly hasLoads: boolean
  isOpening(): boolean
  preLoadCode(infos: readonly PanelInfo[]): void
}

/** The files of one panel: its own and those of its rows. */
class Files {
  private readonly urls = new Set<string>()
  private rows: string[] = []

  /** `hasRows` tells that `loadRows` has something to do. */
  constructor(
    { spriteSheetPath, panelPath }: PanelInfo,
    private readonly hasRows: (files: Files) => void,
  ) {
    if (spriteSheetPath) {
      this.urls.add(spriteSheetPath)
      managerHub.loaderManager.loadSpriteSheet(spriteSheetPath, this.arrived, this, 0)
    }
    this.loadPrefab(panelPath)
  }

  private loadPrefab(url: string): void {
    if (this.urls.has(url)) return
    this.urls.add(url)
    managerHub.loaderManager.loadHierarchy(url, this.arrived, this, 0)
  }

  private arrived(file: Resource | null): void {
    if (file?.type !== 'prefab') return
    this.rows.push(...(file.data as Prefab).rows)
    if (this.rows.length > 0) this.hasRows(this)
  }

  /** Not while the panel opens: it asks for its rows itself, and what was asked for ahead comes after all else. */
  loadRows(): void {
    for (const row of this.rows.splice(0)) this.loadPrefab(row)
  }

  release(): void {
    this.rows = []
    for (const url of this.urls) managerHub.loaderManager.removeLoader(url, this.arrived, this)
  }
}

/** Loads what the buttons on view lead to while the game is quiet, and keeps what was open lately: panels open at once. */
export class PanelsAhead {
  /** Those used last at the end. */
  private readonly held = new Map<PanelInfo, Files>()
  /** Those whose rows are still to be asked for. */
  private readonly unfinished = new Set<Files>()
  /** The likeliest first. */
  private waiting: PanelInfo[] = []
  private leads: Readonly<Record<string, readonly number[]>> | null = null
  private calm = 0
  /** By kind, the earliest first. */
  private readonly left = KINDS.map(() => new Set<string>())
  private isReleasing = false

  constructor(private readonly host: AheadHost) {
    if (!platform.device.isMiniGame) managerHub.loaderManager.givenUp = (url, type) => this.keep(url, type)
  }

  /** Panels give up what they show when they close, and ask for the same files when they come back. */
  private keep(url: string, type: LoadType): void {
    const kind = KINDS.findIndex(({ files }) => files.test(url))
    if (this.isReleasing || kind < 0) return
    const { loaderManager } = managerHub
    if (type === 'picture') loaderManager.loadTexture(url, this.kept, this, 0)
    else if (type === 'sheet') loaderManager.loadSpriteSheet(url, this.kept, this, 0)
    else if (type === 'prefab' || type === 'hierarchy') loaderManager.loadHierarchy(url, this.kept, this, 0)
    else return
    const left = this.left[kind]
    left.add(url)
    if (left.size <= KINDS[kind].most) return
    const [earliest] = left
    left.delete(earliest)
    this.isReleasing = true
    loaderManager.removeLoader(earliest, this.kept, this)
    this.isReleasing = false
  }

  private kept(): void {}

  /** A panel has opened: the player may go on from there, or come back. */
  follow(info: PanelInfo): void {
    if (platform.device.isMiniGame) return
    this.hold(info)
    if (this.leads) this.expect(this.leads[info.panelClass] ?? [])
    else
      managerHub.loaderManager.loadJson(
        LEADS,
        leads => {
          this.leads = (leads as typeof this.leads) ?? {}
          this.expect(this.leads![info.panelClass] ?? [])
        },
        this,
      )
  }

  /** The player may open these next. */
  expect(panelIds: readonly number[]): void {
    if (platform.device.isMiniGame || platform.device.savesData) return
    const { panelInfoList } = configHub
    const infos = panelIds.flatMap(id => {
      const info = panelInfoList.getPanelInfo(id)
      const host = info?.groupId == null ? null : panelInfoList.getPanelInfo(info.groupId)
      return [host, info].filter(one => one != null)
    })
    this.waiting = [...new Set([...infos, ...this.waiting])].filter(info => !this.held.has(info)).slice(0, WAITING)
    if (this.waiting.length > 0) managerHub.tickManager.addTick(this.loadNext, this)
  }

  private loadNext(elapsed: number): void {
    const isLineFree = managerHub.loaderManager.currentLoading === 0 && !this.host.hasLoads
    const isQuiet = elapsed < SMOOTH_MS && isLineFree && !this.host.isOpening()
    this.calm = isQuiet ? this.calm + 1 : 0
    if (this.calm < CALM) return
    const [files] = this.unfinished
    if (files) {
      this.unfinished.delete(files)
      files.loadRows()
      return
    }
    const next = this.waiting.shift()
    if (next) {
      this.host.preLoadCode([next])
      this.hold(next)
    } else managerHub.tickManager.removeTick(this.loadNext, this)
  }

  private readonly finishLater = (files: Files): void => {
    this.unfinished.add(files)
    managerHub.tickManager.addTick(this.loadNext, this)
  }

  private hold(info: PanelInfo): void {
    const files = this.held.get(info) ?? new Files(info, this.finishLater)
    this.held.delete(info)
    this.held.set(info, files)
    if (this.held.size <= HELD) return
    const [[oldest, its]] = this.held
    this.held.delete(oldest)
    this.unfinished.delete(its)
    its.release()
  }
}
