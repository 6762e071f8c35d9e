/*
 * Joins the same lists of item rows as items/items.table, but imports them by paths relative to
 * this folder.
 */
import { ItemTemplateInfo } from '../../src/config/itemTemplateList'
import { skinItems } from './growth/heroes'
import { honourItems } from './growth/honours'
import boxes from './items/boxes'
import gear from './items/gear'
import growth from './items/growth'
import heroes from './items/heroes'
import money from './items/money'
import { elfItems } from './leader/elves'
import { lookItems } from './leader/looks'
import { wardrobeItems } from './leader/wardrobe'
import { table } from './sample'

/**
 * A new list of items has to be added here and in items/items.table to appear in both.
 */
export default table(ItemTemplateInfo, [
  ...money, ...growth, ...gear, ...heroes, ...boxes, ...skinItems, ...honourItems, ...lookItems, ...wardrobeItems, ...elfItems,
])
