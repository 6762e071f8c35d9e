import { platform } from '#core/platform'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { SocialText } from '../../socialText.table'
import { type ClubIconView, clubIconOn } from '../clubIconView'
import type { CreateNodes, CreateView } from './clubTextLayers'

const IconKind = { flag: 1, emblem: 2 } as const
type Kind = (typeof IconKind)[keyof typeof IconKind]

const GRID = { columns: 4, rowHeight: 124, leastHeight: 276 }
/** Height of a section in addition to its grid, and its height while folded. */
const [AROUND_GRID, FOLDED] = [55, 44]

const rows = rowsIn<CreateView>('clubCreatePanel')

function iconInUse(kind: Kind): number {
  const { clubInfo } = dataHub
  if (!clubInfo.hasClub()) return 0
  return kind === IconKind.flag ? clubInfo.getIcon2() : clubInfo.getIcon1()
}

function choicesOf(kind: Kind): readonly number[] {
  const level = configHub.guildTemplatelist.getItem(dataHub.clubInfo.getLevel() || 1)
  return (kind === IconKind.flag ? level?.iconIds : level?.iconBgIds) ?? []
}

class ClubIconItem extends rows.listItem2<{ id: number; section: ClubFlagHead }> {
  override initUI(): void {
    this.addTouchCallBack(() => this.data.section.select(this.data.id))
  }

  override resetView(): void {
    const { id, section } = this.data
    const { pathManager } = managerHub
    const isFlag = section.data === IconKind.flag
    this.ui.img.loadSheetPic(...(isFlag ? pathManager.getClubIconPath(id) : pathManager.getClubIconPath2(id)))
    this.ui.select.setVisible(id === section.selection)
    this.ui.useImg.setVisible(id === iconInUse(section.data))
  }
}

/** The flags or the emblems, below a header that folds them. */
class ClubFlagHead extends rows.listItem1<Kind> {
  private chosen: number | undefined
  private readonly choices = choicesOf(this.data)
  private isOpen = true

  constructor(
    kind: Kind,
    private readonly changed: () => void,
  ) {
    super(kind)
  }

  /** The chosen picture. Until there is one, it is that of the club, which another leader may change meanwhile. */
  get selection(): number {
    return this.chosen ?? (iconInUse(this.data) || 1)
  }

  /** The grid is as high as all its choices, so that only the list around it scrolls. */
  private get gridHeight(): number {
    return Math.max(Math.ceil(this.choices.length / GRID.columns) * GRID.rowHeight, GRID.leastHeight)
  }

  get height(): number {
    return this.isOpen ? this.gridHeight + AROUND_GRID : FOLDED
  }

  private get grid() {
    return this.ui[`opt${this.data}`]
  }

  override initUI(): void {
    const { ui, grid } = this
    ui.label.setStringById(this.data === IconKind.flag ? SocialText.flags : SocialText.badges)
    ui.head.addTouchCallBack(this.fold, this)
    grid.setSize(null, this.gridHeight)
    grid.setRows(
      this.choices.map(id => ({ id, section: this })),
      ClubIconItem,
    )
    grid.setScrollType('none')
  }

  override resetView(): void {
    this.ui.arrow1.setAlpha(this.isOpen ? 1 : 0)
    this.grid.setVisible(this.isOpen)
    this.setSize(null, this.height)
  }

  select(id: number): void {
    this.chosen = id
    this.refresh()
  }

  refresh(): void {
    if (this.component) for (const cell of this.grid.getItems() as ClubIconItem[]) cell.setData(cell.data)
    this.changed()
  }

  pickAtRandom(): void {
    this.select(Math.floor(platform.random() * this.choices.length) || 1)
  }

  private fold(): void {
    this.isOpen = !this.isOpen
    this.resetView()
    this.changed()
  }
}

/** Chooses a flag and an emblem. The present ones of the player's club are selected first. */
export class ClubFlagEditor {
  private readonly preview: ClubIconView
  private readonly flags = new ClubFlagHead(IconKind.flag, () => this.update())
  private readonly emblems = new ClubFlagHead(IconKind.emblem, () => this.update())

  constructor(private readonly ui: CreateNodes) {
    const list = ui['layer2/list']
    this.preview = clubIconOn(ui['layer2/clubIcon1'], ui['layer2/clubIcon2'])
    ui['layer2/label2'].setStringById(SocialText.usableFor, text(SharedText.unlimited))
    list.setScrollType('vertical')
    for (const section of [this.flags, this.emblems]) list.getItemNode().addNode(section)
    this.update()
  }

  /** The id of the selected emblem. */
  getClubBiaoZhi(): number {
    return this.emblems.selection
  }

  /** The id of the selected flag. */
  getClubQiZhi(): number {
    return this.flags.selection
  }

  /** Called when the club may have another flag or emblem. */
  refresh(): void {
    this.flags.refresh()
    this.emblems.refresh()
  }

  pickAtRandom(): void {
    this.flags.pickAtRandom()
    this.emblems.pickAtRandom()
  }

  private update(): void {
    const { flags, emblems } = this
    this.preview.setIconData(emblems.selection, flags.selection)
    emblems.setPosition(0, flags.height)
    this.ui['layer2/list'].setContentViewSize(undefined, flags.height + emblems.height)
  }
}
