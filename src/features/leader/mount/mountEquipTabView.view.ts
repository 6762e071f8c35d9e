/*
 * Declares the picture of a tab with two pages in one 720 by 1280 box: star growth in
 * `stateLayer`, which starts visible, and equipment in `equipLayer`, which starts hidden. A bar
 * above both holds the title and the buttons. Code addresses nodes by name path, such as
 * 'stateLayer/bottomLayer/btn' in `WingEquipTabView`, so renaming or moving a named node breaks
 * such lookups.
 */
import {
  box, button, cloudSea, holder, img, infoButton, lookStage, lookTitle, meadow, medalButton, placeHolder, series, starLayer,
  suitArrows, suitCentre, suitPaper, txt, view,
} from '#view'

/**
 * Positions of `cell0` to `cell3` inside `center`, indexed from 0, while equipment places are
 * counted from 1.
 */
const PLACES = [[70, 40], [498, 40], [70, 250], [498, 250]]
const ICONS = ['gongji', 'fangyu', 'shengming'] as const

/** Rows 1 to 3 show values and their increase, rows 4 to 6 the rates beside them. */
const propertyRow = <const N extends number>(n: N) => {
  const w = n <= 3 ? 366 : 260
  // Row 5, for example, takes the second icon and lands at 418, 92 + 1 * 49 = 141. Rows 4 to 6
  // also get an `addProp` node, but it stays invisible.
  return box('', w, 44,
    img(`propBg${n}`, 'chip', w, 42),
    img('', ICONS[(n - 1) % 3], 36, 36).at(8, 3),
    txt(`propName${n}`, '', 'name', n <= 3 ? 60 : 100, 'left').font({ size: 21, color: '#8a5a30' }).at(48, 7),
    txt(`propValue${n}`, '', 'name', n <= 3 ? 130 : 96, 'right').font({ size: 22 }).at(n <= 3 ? 112 : 150, 6),
    txt(`addProp${n}`, '', 'good', 100, 'right').right(14).top(6).set({ visible: n <= 3 }),
  ).at(n <= 3 ? 42 : 418, 92 + ((n - 1) % 3) * 49)
}

/**
 * The medal buttons at x 642 and 720 match `SLIDE` in pageSwitch.ts: 720 - 78 = 642 is the resting
 * position and 720 lies just past the right edge. Change both together.
 */
export default view('mountEquipTabView',
  box('', 720, 1280,
    img('scene', 'toumingtuceng', 720, 1600).top(-160),
    box('stateLayer', 720, 1280,
      lookStage('teal').top(160),
      holder('fashionPot', 320, 140).at(200, 546),
      box('shuxingDanLayer', 122, 268,
        img('', 'plate', 122, 268),
        txt('label', '属性丹', 'hud', 110).font({ size: 22 }).at(6, 8),
        holder('itemPot1', 102).at(10, 44),
        holder('itemPot2', 102).at(10, 154),
      ).at(8, 484),
      box('bottomLayer', 720, 388,
        img('', 'plate', 470, 54).cx(),
        starLayer('starImgLayer', 40, 3).cx().top(6),
        img('', 'frame', 704, 328).at(8, 60),
        series(1, 6, propertyRow),
        img('costBg', 'plate', 270, 64).at(50, 270),
        txt('maxLabel', '已满星', 'name', 270).font({ color: '#e0761a' }).at(50, 285).hide(),
        img('icon', 'toumingtuceng', 76, 75).at(56, 263),
        txt('countLabel', '', 'num', 176).font({ size: 27 }).at(134, 284),
        button('btn', 'green', '培养', 320, 'large').at(350, 256),
      ).top(758),
    ).through(),
    box('equipLayer', 720, 1280,
      box('center', 700, 580,
        suitCentre(350, 120),
        series(0, 3, i => placeHolder(`cell${i}`, PLACES[i])),
      ).at(10, 226),
      suitPaper('downLayer').top(815),
    ).through().hide(),
    box('upLayer', 720, 110,
      lookTitle('stateLabel').at(124, 14),
      infoButton('tipBtn').at(558, 20),
      medalButton('huanhuaBtn', '幻化', ['magic-swirl', 'bone', 'violet']).at(22, 6),
      medalButton('ZJJMSJan01', '装备', ['chest-armor', 'gold', 'ruby']).at(642, 6),
      medalButton('ZJJMSJan02', '培养', ['upgrade', 'gold', 'leaf']).at(720, 6).hide(),
    ).top(106).through()),
  { pictures: suitArrows, loose: { 'pasture.jpg': meadow('spring', 11, 720, 1600, 640), 'clouds.jpg': cloudSea() } })
