import { PayType } from '#config/items/itemId.table'
import { platform } from '#core/platform'
import type { Node2D } from '#engine'
import { dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import { CELL_SIZE } from '#ui/cells/baseGrid'
import { TUINode } from '#ui/kit/tuiNode'
import { HeadItem } from '#ui/widgets/headItem'
import { MoneyItem } from '#ui/widgets/moneyItem'

type View = typeof import('./stateView.view').default

/** All bag types; there is no second one. */
const BAGS = [1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13]
/** Frames between two looks at the state. */
const PACE = 10
const CELL = 100

const makeMoney = (payType: number): TUINode => {
  const item = new MoneyItem(managerHub.tCreator.createNode())
  item.setInfo(payType)
  item.setScale(0.88, 0.88)
  return item
}

const makeHero = (hero: HeroItemInfo): TUINode => {
  const cell = managerHub.tCreator.createHeroGrid()
  cell.setHeroInfo(hero)
  cell.setScale(CELL / CELL_SIZE, CELL / CELL_SIZE)
  return cell
}

const makeItem = (item: ItemInfo): TUINode => {
  const cell = managerHub.tCreator.createItemGrid()
  cell.setItemInfo(item)
  cell.setScale(CELL / CELL_SIZE, CELL / CELL_SIZE)
  cell.addTouchTip()
  return cell
}

/** The player's state as the server sends it. What a cell shows follows its record by itself. */
export class StatePage extends TUINode<View> {
  declare private updates: (() => void)[]

  constructor(layer: Node2D) {
    super()
    this.setParent(layer)
    this.setHierarchy('resources/ui/stateView/stateView.lh')
  }

  override initUI(): void {
    this.component!.setEdges({ centerX: 0, top: 0, bottom: 0 })
    new HeadItem(this.ui.head).setSelfHead()
    const { heroInfoList, itemInfoList, selfPlayerInfo } = dataHub
    const money = () => Object.values(PayType).filter(type => selfPlayerInfo.moneyInfo.getMoneyCountByType(type) > 0)
    const team = () => heroInfoList.getBattleHeroIds().flatMap(id => heroInfoList.getHeroItemInfo(id) ?? [])
    this.updates = [
      () => this.updateTexts(),
      this.follow('moneyList', money, makeMoney, [160, 48, 4]),
      this.follow('teamList', team, makeHero),
      this.follow('heroList', () => [...heroInfoList.getHeroInfoMap().values()], makeHero),
      this.follow('itemList', () => BAGS.flatMap(type => itemInfoList.getItemList(type)), makeItem),
    ]
    this.startTick(this.tick)
  }

  private tick(): void {
    if (platform.frame.count % PACE === 0) for (const update of this.updates) update()
  }

  private updateTexts(): void {
    const { selfPlayerInfo: player, systemDateInfo } = dataHub
    const texts = {
      nickLabel: player.nick,
      timeLabel: `${player.serverName}  ${systemDateInfo.secondsToDateString1(systemDateInfo.getSystemTime())}`,
      levelLabel: `${player.userLevel}`,
      fightLabel: managerHub.commonUtil.getKMNumberStr(player.fight),
      gateLabel: `${player.currentGateId}`,
    }
    for (const [name, text] of Object.entries(texts)) this.getChildByName(name as keyof typeof texts, 'Label').setString(text)
  }

  /** Has a list show what there is, and its cells stay while their records do. */
  private follow<One>(
    name: 'moneyList' | 'teamList' | 'heroList' | 'itemList',
    all: () => One[],
    make: (one: One) => TUINode,
    [width, height, columns] = [CELL + 8, CELL + 8, 6],
  ): () => void {
    let shown: One[] = []
    const list = this.ui[name]
    list.setCallBacks(
      index => make(shown[index]),
      index => shown[index],
      () => shown.length,
      this,
    )
    list.setFormat(width, height, 'vertical', columns)
    return () => {
      const now = all()
      if (now.length === shown.length && now.every((one, i) => one === shown[i])) return
      const kept = new Set(now)
      const gone = shown.filter(one => !kept.has(one))
      shown = now
      for (const one of gone) list.removeItemById(one)
      list.refreshNow()
    }
  }
}
