/*
 * Joins the item rows of all areas into the one item table.
 */
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { skinItems } from '../growth/heroes'
import { honourItems } from '../growth/honours'
import { elfItems } from '../leader/elves'
import { lookItems } from '../leader/looks'
import { wardrobeItems } from '../leader/wardrobe'
import { table } from '../sample'
import boxes from './boxes'
import gear from './gear'
import growth from './growth'
import heroes from './heroes'
import money from './money'

/**
 * The picture tests read these rows, so an item added to any of the lists is checked for a shared
 * picture.
 */
export default table(ItemTemplateInfo, [
  ...money, ...growth, ...gear, ...heroes, ...boxes, ...skinItems, ...honourItems, ...lookItems, ...wardrobeItems, ...elfItems,
])
