import type { Picture } from '#engine'
import { type Node3D, Plane3D } from '#engine/3d/index'
import type { Resource } from '#engine/services'
import { managerHub } from '#hubs'

const urlOf = (id?: number) => (id ? `resources/ui/outPic/jinglingjineng/${id}.png` : '')

/** The two pictures that the effect of an elf's skill shows: the elf and the skill's name. Held until disposed. */
export class ElfPictures {
  private readonly roleUrl: string
  private readonly nameUrl: string
  /** Undefined while on its way, null when it could not be loaded. */
  private role: Picture | null | undefined
  private name: Picture | null | undefined

  constructor(
    roleId: number | undefined,
    nameId: number | undefined,
    private readonly onArrival: () => void,
  ) {
    this.roleUrl = urlOf(roleId)
    this.nameUrl = urlOf(nameId)
    if (this.roleUrl) managerHub.loaderManager.loadTexture(this.roleUrl, this.loadTextureCompleteOne, this)
    if (this.nameUrl) managerHub.loaderManager.loadTexture(this.nameUrl, this.loadTextureCompleteTwo, this)
  }

  get hasRole(): boolean {
    return this.roleUrl !== ''
  }

  /** Whether the effect has to wait for its pictures. A single picture is not waited for. */
  get areAwaited(): boolean {
    return this.hasRole && this.nameUrl !== '' && (this.role === undefined || this.name === undefined)
  }

  private loadTextureCompleteOne(file: Resource | null): void {
    this.role = (file?.data as Picture) ?? null
    this.onArrival()
  }

  private loadTextureCompleteTwo(file: Resource | null): void {
    this.name = (file?.data as Picture) ?? null
    this.onArrival()
  }

  parseMetrialTexture(instance: Node3D): void {
    if (!this.role || !this.name) return
    const show = (path: string, picture: Picture) => {
      const plane = instance.childByPath(path)
      if (plane instanceof Plane3D) plane.picture = picture
    }
    show('bj/role', this.role)
    show('bj/name', this.name)
  }

  dispose(): void {
    if (this.roleUrl) managerHub.loaderManager.removeLoader(this.roleUrl, this.loadTextureCompleteOne, this)
    if (this.nameUrl) managerHub.loaderManager.removeLoader(this.nameUrl, this.loadTextureCompleteTwo, this)
  }
}
