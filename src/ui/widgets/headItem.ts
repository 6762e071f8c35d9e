import { EventType } from '#config/eventType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { RowOf } from '#view'
import type { EffectObj2D } from '../effects/effectObj2D'
import { TUINode } from '../kit/tuiNode'
import { WornTitle } from './wornTitle'

type View = typeof import('../cells/item.view').default

const HEADS = '10281036yuantouxiang/10281036yuantouxiang'
const DEFAULT_HEAD = 3001
const DEFAULT_FRAME = 4001
const DEFAULT_GROUND = 'TXKD'
const PICTURE_FRAME = '1'
const TITLE = { x: 74, y: 15, scale: 0.5 }

/** A player's head in its frame, with the honorific title over it. */
export class HeadItem extends TUINode<RowOf<View, 'headItem'>> {
  private sex = 1
  private roleId = 0
  private headId: number | null = null
  private headKuangId: number | null = null
  private chenghaoId: number | null = null
  private userId: number | null = null
  private _serverId = 0
  private kuangEffect: EffectObj2D | null = null
  private readonly title = new WornTitle(this, TITLE, TITLE.scale)

  constructor(
    private readonly holder: TUINode | null,
    /** Fills the width of the holder. */
    private readonly isAdapt = true,
  ) {
    super()
    this.setParent(holder?.component ?? null)
    this.setHierarchy('resources/ui/item/item_headItem.lh')
  }

  override initUI(): void {
    if (this.headId !== null) this.updateHead()
    this.updateHeadKuang()
    this.updateChenghao()
    if (!this.isAdapt || !this.holder) return
    const scale = this.holder.getSize().x / this.component!.width
    this.setScale(scale, scale)
  }

  // ---- whose head it is

  /** A tap opens the player's profile. */
  setLookOther(userId: number, serverId: number): void {
    this.userId = userId
    this._serverId = serverId
    this.addTouchCallBack(this.look, this)
  }

  look(): void {
    if (!this.userId || this.userId === dataHub.selfPlayerInfo.userId) return
    managerHub.commonMessageSender.sendLookPlayerInfo(this.userId, this._serverId)
  }

  /** Shows the player's own head, and follows its changes. */
  setSelfHead(): void {
    this.updateSelfHead()
    this.listen(dataHub.selfPlayerInfo, EventType.Player_Info_Update, this.updateSelfHead)
  }

  protected override catchUp(): void {
    this.updateSelfHead()
  }

  updateSelfHead(): void {
    const { userSex, headId, headKuang } = dataHub.selfPlayerInfo
    this.setSex(userSex)
    this.setHead(headId)
    this.setHeadKuang(headKuang)
  }

  setHeadInfo(headId: number, headKuangId: number | null, sex: number, chenghaoId: number | null = null): void {
    if (sex === 0) managerHub.log('未设置头像性别!!!')
    this.sex = sex || 1
    this.setHead(headId)
    this.setHeadKuang(headKuangId)
    this.setChenghao(chenghaoId)
  }

  // ---- the head

  setHeadVisible(flag: boolean): void {
    if (this.component) this.ui.touxiang.setVisible(flag)
  }

  setSex(sex: number): void {
    this.sex = sex
    if (this.headId !== null) this.updateHead()
  }

  setHead(headId: number): void {
    this.headId = headId
    this.updateHead()
  }

  /** Shows the head of a role, for monsters, who have no head of their own. */
  setRoleHead(roleId: number): void {
    this.roleId = roleId
    this.setHead(0)
  }

  private updateHead(): void {
    const headId = this.headId
    if (!this.component) return
    const picture = this.ui.touxiang
    if (!headId) {
      const role = this.roleId ? configHub.roleTemplateList.getInfo(this.roleId) : null
      picture.loadSheetPic(role?.iconSheetName ?? HEADS, role?.iconName ?? '0')
      return
    }
    const { roleShapeTemplateList } = configHub
    let shape = roleShapeTemplateList.getTemp(headId)
    if (!shape) {
      managerHub.log('找不到头像：', headId)
      shape = roleShapeTemplateList.getTemp(DEFAULT_HEAD)
    }
    const item = configHub.itemtemplateList.getTemp(shape?.getNeedItemInfo(this.sex)?.[0] ?? 0)
    if (!item) return
    const [[sheet, name]] = partsOf(item.property)
    if (name) picture.loadSheetPic(sheet, name)
    else picture.loadSheetPic(item.sheet_pic, item.pic)
  }

  // ---- the frame

  setHeadKuang(headKuangId: number | null): void {
    this.headKuangId = headKuangId || DEFAULT_FRAME
    this.updateHeadKuang()
  }

  /** A picture, or an effect in its place; either may bring a ground of its own. */
  private updateHeadKuang(): void {
    const id = this.headKuangId
    if (!this.component || id === null) return
    const { roleShapeTemplateList, itemtemplateList } = configHub
    let shape = roleShapeTemplateList.getTemp(id)
    if (!shape) {
      managerHub.log('找不到头像框：', id, '显示默认头像', DEFAULT_FRAME)
      shape = roleShapeTemplateList.getTemp(DEFAULT_FRAME)
    }
    const text = itemtemplateList.getTemp(shape?.getNeedItemInfo()?.[0] ?? 0)?.property
    if (!text) return
    const [[kind], [first, name], ground] = partsOf(text)
    const picture = this.ui.kuang
    const isPicture = kind === PICTURE_FRAME
    this.kuangEffect?.dispose()
    this.kuangEffect = null
    picture.setVisible(isPicture)
    if (isPicture) picture.loadSheetPic(first, name)
    else {
      const { x, y } = picture.getPosition()
      const size = picture.getSize()
      this.kuangEffect = this.spawnEffect(Number.parseInt(first, 10), x + size.x / 2, y + size.y / 2)
    }
    const below = this.ui.touxiangBg
    below.clearImage()
    if (ground) below.loadSheetPic(ground[0], ground[1])
    else below.setCommonSkin(DEFAULT_GROUND)
  }

  // ---- the title

  setChenghao(chenghaoId: number | null = null): void {
    this.chenghaoId = chenghaoId
    this.updateChenghao()
  }

  setChenghaoScale(scale: number): void {
    this.title.setScale(scale)
  }

  private updateChenghao(): void {
    if (this.component) this.title.show(this.chenghaoId)
  }
}

/** Parts joined by "|", each of fields joined by ",". */
const partsOf = (text: string): string[][] => text.split('|').map(part => part.split(','))
