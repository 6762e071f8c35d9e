import { box, btn, img, path, picture, stroke, surface, txt, view } from '#view'

const INK = '#43210f'
const next = picture(40, 26, () =>
  path('M8 6 L20 18 L32 6', 'none', stroke(INK, 11)) + path('M8 6 L20 18 L32 6', 'none', stroke('#ffd23a', 6)))

/** Somebody speaks: the portrait stands behind the box, on the left or, with the box mirrored, on the right. */
const npcduihua = box('', 720, 400,
  img('heroImg', 'toumingtuceng', 440, 240),
  img('NPCdikuang', surface.speech()).at(76, 198),
  txt('nameLabel', '', 'heading', 150).font({ size: 26 }).at(116, 205),
  txt('desLabel', '', 'name', 464, 'left').font({ size: 27, wrap: true, lead: 38, valign: 'top' }).size(464, 100).at(128, 260),
  img('jiantouxiangxiang', next).as('next').at(576, 334))

/** Asks for a tap on the battle, below the hand that points at it. */
const tiaoguojuqing = box('', 280, 130,
  img('', 'float_plate', 420, 60).at(-70, 65),
  txt('', '点击屏幕释放技能', 'gold', 280).font({ size: 27 }).at(0, 74))

const skip = btn('', 120, 50,
  img('btn', 'plate', 120, 46),
  txt('label', '跳过 >>', 'hud', 110).font({ size: 22 }).at(5, 8))

export default view('newlyGuideView',
  box('', 720, 400),
  { rows: { npcduihua, tiaoguojuqing, skip } })
