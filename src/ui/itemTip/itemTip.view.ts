/*
 * Describes the node tree on which the item tips are built: a background and six layers under one
 * root, with a label near the lower edge of the screen. Layers 3, 4 and 6 start hidden, and layers
 * 2 and 4 share the same starting place. The paths are relied on elsewhere: tipUnits takes its
 * node types from names such as root/layer1, so renaming a node here breaks the units that use it.
 */
import { amountChooser, box, button, group, holder, img, list, picture, rich, silhouette, surface, txt, view } from '#view'

/**
 * Centred on a screen 720 wide, the root leaves 60 free on either side.
 */
const W = 600
/**
 * The right half is the left shape mirrored: scaling by -1 and moving by 520 sends x 0 to 520 and
 * x 160 to 360, which leaves the middle 200 for the heading's text.
 */
const lines = picture(520, 20, () =>
  surface.headingLineShape(160) + group('translate(520 0) scale(-1 1)', surface.headingLineShape(160)))
/** A heading in a node "label1". */
const heading = (top = 0) => [
  img('', lines).as('headingLine').at(40, top + 10),
  txt('label1', '', 'name', 180).font({ size: 24, color: '#9a5a22' }).at(210, top + 2)] as const

/** The game stacks the layers that a tip needs and fits the background to them, about the middle of the screen. */
export default view('itemTip',
  box('', 720, 1280,
    box('root', W, 560,
      img('bg', 'frame', W, 560),
      // Its lowest 36 pixels are room for the heading of the description.
      box('layer1', W, 166,
        img('qualityBg', 'resources/ui/outPic/qualityTipsBg5.png', 560, 156).at(20, -18),
        holder('grid', 130).at(40, -5),
        img('', 'plate', 384, 46).at(180, -4),
        txt('label1', '', 'heading', 360, 'left').font({ size: 28 }).at(196, 0),
        txt('label3', '', 'hud', 370, 'left').font({ size: 22 }).at(192, 50),
        txt('', '拥有', 'hud').font({ size: 22 }).at(192, 86),
        txt('label5', '', 'gold', 200, 'left').font({ size: 25 }).at(248, 84),
        img('countBg', 'count_shade', 110, 30).at(50, 85).hide(),
        txt('countLabel', '', 'num', 110, 'right').at(48, 85).hide(),
      ).at(0, 44),
      box('layer2', W, 193,
        heading(-40),
        img('img1', 'hollow', 544, 193).at(28, 0),
        img('', silhouette('quill-ink', 128, '#e2c48f')).as('quill').at(432, 58),
        rich('label2', '', 520).at(40, 10),
      ).at(0, 225),
      amountChooser('layer3').at(30, 400).hide(),
      box('layer4', W, 300,
        heading(),
        img('img1', 'hollow', 544, 262).at(28, 40),
        list('list', 472, 242).at(64, 50),
      ).at(0, 225).hide(),
      box('layer5', W, 72,
        button('btn1', 'blue', '取消', 220).at(60, 0),
        button('btn2', 'green', '使用', 220).at(320, 0),
        button('btn3', 'blue', '预览', 220).cx().hide(),
      ).at(0, 446),
      box('layer6', W, 160,
        img('chenghaoImg', 'toumingtuceng', 360, 108).mid(),
      ).at(0, 400).hide(),
    ).mid().pin({ centerX: 0, centerY: 0 }),
    txt('downLabel', '', 'hud', 600).font({ size: 22 }).cx().top(1130),
  ).through())
