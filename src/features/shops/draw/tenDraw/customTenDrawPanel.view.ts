import { RARITY } from '#content/tables/items/heroes'
import { chancesOf } from '#content/tables/numerals'
import { Chances } from '#content/tables/rules'
import {
  box, button, closeButton, GOLD, HUES, holder, INK, img, letters, linear, photo, picture, radiance, rect, series, stroke, txt,
  view,
} from '#view'

const poster = picture(680, 1000, () =>
  radiance(680, 1000, 340, 300, HUES.purple) +
    photo(20133, 'full', -20, 150, 340, 340) + photo(20141, 'full', 360, 150, 340, 340) +
    photo(20127, 'full', 130, 110, 420, 420) +
    rect(0, 430, 680, 570, 0, linear('#24124e/0 #24124e/.94@0.16 #24124e')) +
    letters('自选十连', 340, 122, 96, 'gold'),
  { round: 18, scale: 1 })

const card = picture(200, 270, () =>
  rect(2, 2, 196, 266, 20, linear(GOLD.join(' ')), stroke(INK, 4)) +
    rect(10, 10, 180, 250, 14, linear('#9a66e8 #3c1f80'), stroke(INK, 2)))

const cellItem = box('', 180, 196,
  holder('gridPos', 146).at(17, 0),
  img('nameBg', 'level_plate', 164, 36).at(8, 154),
  txt('nameLabel', '', 'num', 156).font({ size: 23 }).at(12, 157))

export default view('customTenDrawPanel',
  box('', 680, 1000,
    img('bg', 'resources/ui/customTenDrawPanel/customTenDrawPanel-poster.png', 680, 1000),
    img('', 'photo_frame', 692, 1010).at(-6, -5),
    img('', 'ribbon_red', 640, 84).cx().top(474),
    txt('gateLabel', '', 'heading', 470).font({ size: 27 }).cx().top(490),
    series(1, 3, i => img('', card).as('card').at(i * 214 - 188, 570)),
    series(1, 3, i => txt('', `第${'一二三'[i - 1]}组`, 'gold', 160).at(i * 214 - 168, 586)),
    series(1, 3, i => holder(`cell${i}`, 180, 196).at(i * 214 - 178, 626)),
    series(1, 3, i => button(`btn${i}`, 'green', '', 190).at(i * 214 - 183, 854)),
    txt('', `${chancesOf(Chances.wish, RARITY)}，每组必得${RARITY[5]}及以上`, 'hud', 640).font({ size: 22 }).cx().top(944),
    closeButton().right(-12).top(-18),
  ).through(),
  { rows: { cellItem }, loose: { 'poster.png': poster } })
