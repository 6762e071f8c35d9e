import {
  airyIsland, armoury, awardStrip, box, btn, button, foot, holder, img, type Material, medal, moonlitGlade, paddock, page,
  surface, txt, view, word,
} from '#view'

const tab = <const Name extends string>(name: Name, label: string, glyph: string, of: Material, disc: Material) =>
  btn(name, 143, 130,
    img('btn', 'toumingtuceng', 143, 130),
    img('select', 'tab_gold', 135, 128).at(4, 0),
    // So large that the red dot touches its edge.
    img('', medal(glyph, of, disc, 108)).as(`${name}Icon`).cx().top(-2),
    txt('label', label, 'heading', 130).font({ size: 24 }).cx().top(90))

export default view('dailySalePanel',
  page('每日特卖', { paper: false, scene: 'resources/ui/dailySalePanel/dailySalePanel-armoury.jpg' },
    img('', word('今日限定特卖', 60)).as('title').cx().top(100),
    box('stand', 720, 760, holder('modelLayer', 0)).through(),
    button('wearBtn', 'blue', '去穿戴', 150).at(550, 690),
    img('', 'frame', 672, 250).at(24, 776),
    txt('nameLabel', '', 'name', 400).font({ size: 28 }).cx().top(812),
    awardStrip('itemList', 590, 0.8, 130).cx().top(862),
    button('buyBtn', 'yellow', '', 320, 'large').cx().top(1044),
    foot(
      box('tabLayer', 590, 130,
        tab('Btn0', '装备', 'breastplate', 'steel', 'ruby'),
        tab('Btn1', '坐骑', 'horse-head', 'gold', 'leaf').left(143),
        tab('Btn2', '羽翼', 'feathered-wing', 'bone', 'sky').left(286),
        tab('Btn3', '精灵', 'fairy', 'pink', 'violet').left(429),
      ).at(116, -18))),
  {
    pictures: { goumaianniu: surface.button('yellow', 92) },
    loose: { 'armoury.jpg': armoury(), 'paddock.jpg': paddock(), 'island.jpg': airyIsland(), 'glade.jpg': moonlitGlade() },
  })
