import { box, closeHint, img, linear, picture, QUALITIES, rect, series, stroke, titleRibbon, txt, view } from '#view'

const plate = (quality: number) =>
  picture(190, 52, () => rect(2, 2, 186, 48, 24, linear('#2a1030 #120818'), stroke(linear(QUALITIES[quality].join(' ')), 3)))
const redPlate = plate(5)
/** Middles of the three treasures; the first stands in front. */
const PLACES = [[360, 700], [135, 660], [585, 660]]

export default view('collectionActivePanel',
  box('', 720, 1280,
    img('', 'rays', 700, 700).at(10, 160),
    img('', 'glow', 520, 520).at(100, 250),
    img('', titleRibbon('套装激活'), 530, 106).as('title').at(95, 190),
    img('img3', 'toumingtuceng', 250, 300).at(460, 370),
    img('img2', 'toumingtuceng', 250, 300).at(10, 370),
    img('img1', 'toumingtuceng', 250, 300).zoom(1.25).at(204, 338),
    series(1, 3, i => {
      const [x, y] = PLACES[i - 1]
      return [
        img(`skillImg${i}`, redPlate).as('quanlity5').at(x - 95, y),
        txt(`nameLabel${i}`, '', 'heading', 170).font({ size: 25 }).at(x - 85, y + 9),
      ]
    }),
    img('', 'band', 720, 270).top(790),
    txt('suitLabel', '', 'gold', 400).font({ size: 38 }).at(160, 816),
    series(1, 3, i => txt(`propLabel${i}`, '', 'num', 400).font({ size: 28, color: '#b6f55a' }).at(160, 836 + i * 50)),
    closeHint(1110),
  ).through(),
  { pictures: { quanlity4: plate(4) } })
