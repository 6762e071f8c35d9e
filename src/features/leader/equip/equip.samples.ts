/*
 * Lists sample states of the wardrobe panels for development: which panel to open, with which
 * params, and for some also an account, a command to run or a tap to make. Params are functions,
 * so the game data is read when a sample asks for them and not when this module loads.
 */
import type { Sample } from '#boot/dev/sample'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { dataHub } from '#hubs'
import { freePieces } from '../wardrobe/wardrobeRules'

const { leader, mount, wing } = ShapeType
/**
 * The assertion relies on the sample account wearing a piece at this place; an empty place would
 * hand the panel no piece.
 */
const worn = (type: number, place: number) => dataHub.mountInfo.getItemInfo(type).getEquipItemInfo(place)!

export default [
  { panel: 'mountEquipSelectPanel', params: () => ({ type: leader, place: 4 }), act: hand => hand.tap('listView/#1/cell') },
  { panel: 'mountEquipSelectPanel', name: 'empty', account: 'new', params: () => ({ type: wing, place: 1 }) },
  { panel: 'mountEquipUpPanel', params: () => ({ itemInfo: worn(leader, 4), type: leader }), act: hand => hand.tap('oneKeyBtn') },
  {
    panel: 'mountEquipUpPanel',
    name: 'top',
    prepare: hand => hand.command('wardrobeLevel', { type: mount, place: 1, level: 100 }),
    params: () => ({ itemInfo: worn(mount, 1), type: mount }),
  },
  { panel: 'mountSuitPanel', params: () => [leader] },
  { panel: 'mountSuitPanel', name: 'none', params: () => [mount] },
  { panel: 'mountSuitPanel', name: 'top', params: () => [wing, 8] },
  { panel: 'mountEquipTip', params: () => ({ itemInfo: worn(leader, 1), mountItemInfo: dataHub.mountInfo.getItemInfo(leader) }) },
  { panel: 'mountEquipTip', name: 'bag', params: () => ({ itemInfo: freePieces(wing)[0] }) },
] satisfies Sample[]
