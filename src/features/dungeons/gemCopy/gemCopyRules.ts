import { MINUTE_SEC } from '#core/time/durations'
import { configHub } from '#hubs'
import type { GemGrid } from './gemCopyInfo'
import { CellState } from './messages'

export const SIDE = 5
export const CELL_COUNT = SIDE * SIDE
const TRIES_PRIVILEGE = 112
/** Cells whose neighbours together cover the whole grid. */
const SEEDS = [6, 8, 16, 18]
/** Column and row steps, in the order in which the automatic opening tries them. */
const AROUND = [
  [-1, 0],
  [1, 0],
  [-1, -1],
  [0, -1],
  [1, -1],
  [-1, 1],
  [0, 1],
  [1, 1],
]

export function gemCopyDefines() {
  const [boxTarget, numberGain, boxGain, scoreTarget, , convertSeconds, goldPerMinute] =
    configHub.conditionTemplateList.getGemCopyData()
  /** `gains`: the score of an opened cell, by its state. */
  return { boxTarget, gains: [numberGain, boxGain], scoreTarget, convertSeconds, goldPerMinute }
}

/** More tries a day for the owner of the card. */
export const cardTries = (): number => Number(configHub.privilegeTemplateList.getItemInfoById(TRIES_PRIVILEGE)?.data ?? 0)

/** Gold that ends a conversion at once; a started minute counts as a whole one. */
export const finishCost = (secondsLeft: number): number => Math.ceil(secondsLeft / MINUTE_SEC) * gemCopyDefines().goldPerMinute

/** The neighbours of a cell. In this file, cells are indices from 0. */
export function getZhouWeiList(index: number): number[] {
  const isInside = (line: number) => line >= 0 && line < SIDE
  return AROUND.filter(([dx, dy]) => isInside((index % SIDE) + dx) && isInside(Math.floor(index / SIDE) + dy)).map(
    ([dx, dy]) => index + dx + dy * SIDE,
  )
}

const isBox = (grid: GemGrid, index: number) => grid[index]?.state === CellState.box

/** Whether the cell is closed and no number beside it has found all its boxes. */
function isCanAutoOpen(grid: GemGrid, index: number): boolean {
  const isSatisfied = (at: number) => {
    const cell = grid[at]
    return cell && !isBox(grid, at) && getZhouWeiList(at).filter(neighbour => isBox(grid, neighbour)).length >= cell.num
  }
  return !grid[index] && !getZhouWeiList(index).some(isSatisfied)
}

/** The cell that the automatic opening takes next, or -1. */
export function findNextCanOpen(grid: GemGrid): number {
  const mayOpen = (index: number) => isCanAutoOpen(grid, index)
  const getZhouWeiCanOpenIndex = () => SEEDS.flatMap(getZhouWeiList).find(mayOpen)
  return SEEDS.find(mayOpen) ?? getZhouWeiCanOpenIndex() ?? -1
}
