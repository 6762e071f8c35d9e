/*
 * Draws the small pictures of the map panel and lays out its nodes. The sea fills the screen
 * behind everything, the top layer holds the titles, and the lower layer holds the star bar with
 * its boxes and the buttons. `shipLayer` is registered as a row and stands apart from the panel's
 * own tree. The two pointers, the hint and the fight sign start hidden, and code outside the
 * layout has to show them.
 */
import {
  box, boxPreview, bubble, button, captionedMedal, chestPicture, circle, group, holder, INK, img, linear, list, object, path,
  picture, pictureButton, radial, rect, rich, series, stroke, threeStars, titleInfo, txt, view,
} from '#view'

/**
 * The blade is drawn upright around the origin, then turned by 45 degrees about the middle of a 56
 * pixel square. The second picture mirrors it within the same square, so that the two cross.
 */
const blade = () =>
  group('translate(28 28) rotate(45)',
    path('M-5 14 V-26 L0 -35 L5 -26 V14Z', linear('#fff #9fb2d6', 0), stroke(INK, 3)),
    rect(-4, 16, 8, 15, 3, '#b5652f', stroke(INK, 3)),
    rect(-13, 12, 26, 7, 3, '#ffd65c', stroke(INK, 3)))
const disc = (light: string, dark: string) =>
  picture(100, 100, () => circle(50, 50, 46, radial(`${light} ${dark}`, 0.5, 0.3, 0.8), stroke(INK, 4)))
const pointer = picture(44, 84, () => path('M4 44 L22 80 L40 44Z', linear('#ffe266 #ffa21f'), stroke(INK, 3)))
const water = picture(8, 8, () => rect(0, 0, 8, 8, 0, '#1b5fae'), { slice: [2, 2, 2, 2] })
/**
 * The slices keep 18 pixels at the top and bottom unstretched. That covers the round corners of
 * radius 14, which keep their shape when the picture is drawn 384 high.
 */
const track = picture(34, 60, () => rect(2, 2, 30, 56, 14, '#1a2450', stroke(INK, 4)), { slice: [18, 0, 18, 0] })
const filling = picture(22, 24, () => rect(0, 0, 22, 24, 4, linear('#fff0a8 #ffa21f', 0)), { slice: [4, 0, 4, 0] })
const skull = picture(70, 70, () => object('pirate-skull', 'bone', 2, 2, 66))

// The ship itself stands at 50, 210.
const shipLayer = box('', 100, 310,
  img('bg', 'plate', 124, 66).at(-12, 56),
  txt('gateLabel', '', 'hud', 116).font({ size: 21 }).at(-8, 59),
  threeStars('icon', 32).at(4, 86),
  box('fightIcon', 100, 56,
    img('glow', 'glow', 110, 110).at(-5, -28),
    img('zhandou0001', picture(56, 56, blade)).at(26, 0),
    img('zhandou0002', picture(56, 56, () => group('translate(56 0) scale(-1 1)', blade()))).at(18, 0),
  ).hide(),
  box('touchArea', 100, 200).top(110)).through()

/** The boxes stand where the bar reaches their stars. */
const BAR_FOOT = 440
/**
 * These are pixels above `BAR_FOOT`. The last equals the full height of `jinduImage`, 372, so the
 * third box is reached by a full bar. The first box gets y 440 - 97 - 46 = 297, and being 84 high
 * it has its middle at 339, close to its mark at 343.
 */
const BOX_HEIGHTS = [97, 222, 372]

/**
 * The bar lies inside its track with a margin of 6 pixels on all sides: 22 by 372 at 51, 68 within
 * 34 by 384 at 45, 62. The fight and sail buttons have separate places, 190 to 410 and 430 to 670,
 * because both can be on show at once. The lower layer is 640 high and follows the bottom edge,
 * with its foot ending exactly there (526 + 114).
 */
export default view('sailCopyMainPanel',
  box('', 720, 1280,
    img('water', water, 720, 1280).pin({ top: 0, bottom: 0 }),
    list('sea', 720, 1280).pin({ top: 0, bottom: 0 })
      .allow('covered', 'ships sail under the buttons').allow('overlap', 'ships sail under the buttons'),
    box('zhishi', 100, 100,
      img('zhishijiantou', pointer).at(28, 50),
      img('bg', disc('#dff9ff', '#2f8df0')).as('ownDisc'),
      holder('head', 76).mid(),
    ).hide(),
    box('boardzhishi', 100, 100,
      img('zhishijiantou', pointer).at(28, 50),
      img('bg', disc('#ff9a76', '#a32318')).as('pirateDisc'),
      img('skull', skull).at(15, 8),
      threeStars('star', 30).at(7, 70),
    ).hide(),
    box('topLayer', 720, 112,
      img('', 'head', 720, 112).top(-8),
      img('', 'name_plate', 250, 100).top(-8),
      txt('titleLabel', '', 'title', 200, 'left').font({ out: '#6b1410' }).at(24, 10),
      titleInfo('tipBtn', '扬帆远航'),
      txt('gateLabel', '', 'gold', 370, 'right').font({ size: 30 }).at(330, 2),
      txt('timesLabel', '', 'hud', 370, 'right').font({ size: 21 }).at(330, 42),
    ).through(),
    box('downLayer', 720, 640,
      img('track', track, 34, 384).at(45, BAR_FOOT - 378),
      img('jinduImage', filling, 22, 372).at(51, BAR_FOOT - 372),
      series(0, 2, i => [
        box(`box${i}`, 84, 84,
          img('hezi1', chestPicture(false), 84, 84).as('chest'),
          img('hezi2', chestPicture(true), 84, 84).as('openChest').hide(),
        ).at(20, BAR_FOOT - BOX_HEIGHTS[i] - 46),
        txt(`scoreLabel${i}`, '', 'gold', 50, 'left').at(104, BAR_FOOT - BOX_HEIGHTS[i] - 16),
      ]),
      img('', 'plate', 146, 44).at(8, BAR_FOOT),
      img('', 'xingxing01', 44, 44).at(10, BAR_FOOT),
      txt('jifenLabel', '', 'num', 96).font({ size: 25 }).at(52, BAR_FOOT + 5),
      img('bg', 'foot', 720, 114).top(526),
      pictureButton('closeBtn', 'back', 84, 80).at(20, 552),
      pictureButton('rankBtn', captionedMedal('排行', 'podium-winner', 'gold', 'ruby', 112)).at(352, 516),
      pictureButton('fastBtn', captionedMedal('快速前往', 'compass', 'bone', 'teal', 112)).at(470, 516),
      pictureButton('selectBtn', captionedMedal('海域', 'treasure-map', 'paper', 'sky', 112)).at(588, 516),
      button('fightBtn', 'green', '挑战', 220, 'large').at(190, 400),
      button('goupBtn', 'green', '扬帆起航', 240, 'large').at(430, 400),
      img('liaotianqipao', bubble(280, 110)).at(424, 400).hide(),
      rich('desLabel', '这片海域已经集齐，其他海域还有星星可拿', 244, 'name', 30).font({ size: 21 }).at(444, 414).hide(),
      boxPreview('jiangli').left(6),
    ).top(640).follow('bottom').through()),
  { rows: { shipLayer } })
