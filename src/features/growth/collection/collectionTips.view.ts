/*
 * Stacks the parts of a treasure's tip in layers: item and suit name, property, suit, and cost
 * with button. The button layer's top of 602 and the height of 802 are start values that fit three
 * lines of suit text. The panel's code sets both anew at each draw, but relies on the suit's layer
 * staying at 370.
 */
import { box, button, gem, holder, img, picture, rich, series, tipHeading, txt, view } from '#view'

const mark = (of: 'fire' | 'ruby') => picture(32, 32, () => gem(1, 1, 30, of))
/**
 * One picture serves the three places. Its name quality5 is the counterpart of quality4 below, so
 * the code can pick either by the piece's quality.
 */
const redMark = mark('ruby')

export default view('collectionTips',
  box('', 720, 1280,
    box('content', 570, 802,
      img('bg', 'frame', 570, 802),
      img('qualityBg', 'resources/ui/outPic/qualityTipsBg5.png', 530, 158).at(20, 30),
      box('layer1', 570, 150,
        holder('cell', 130).left(40),
        img('', 'plate', 362, 46).at(176, 14),
        txt('suitNameLabel', '', 'heading', 330, 'left').font({ size: 28 }).at(192, 18),
        img('', 'plate', 96, 42).at(176, 72),
        txt('qualityName', '', 'gold', 80).font({ size: 25 }).at(184, 76),
      ).top(44),
      box('layer2', 570, 70,
        img('', 'chip', 490, 42).left(40),
        txt('nameLabel', '', 'name', 454, 'left').font({ size: 24, color: '#9a5a22' }).at(58, 4),
        rich('propLabel', '', 456, 'name').font({ size: 24 }).at(58, 66),
      ).top(226),
      box('layer3', 570, 190,
        tipHeading('套装效果').map(node => (node.name ? node.size(120) : node)),
        txt('activeStateLabel', '', 'name', 140, 'right').font({ size: 22 }).at(380, 6),
        series(1, 3, i => [
          img(`qualityImg${i}`, redMark).as('quality5').at(58, 8 + i * 44),
          txt(`nameLabel${i}`, '', 'name', 150, 'left').font({ size: 24 }).at(98, 8 + i * 44),
        ]),
        rich('property', '', 300, 'good', 44).font({ size: 24 }).size(300, 132).at(268, 52),
      ).top(370),
      box('btnLayer', 570, 150,
        img('icon', 'toumingtuceng', 114, 112).zoom(0.4).at(228, -12),
        txt('moneyLabel', '', 'name', 140, 'left').at(282, -6),
        button('btn', 'green', '升级', 280, 'large').at(145, 48),
      ).top(602),
    ).at(75, 220).through(),
  ).through(),
  { pictures: { quality4: mark('fire') } })
