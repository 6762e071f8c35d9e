/*
 * Lays out the details of one hero: a picture area, name, power, career, a talent button, three
 * values and four skill holders. Texts that depend on the hero stay empty here and carry a name by
 * which panel code can fill them; fixed captions have their text but mostly no name.
 */
import {
  box, btn, type CommonPicture, closeButton, holder, img, medal, picture, radiance, section, series, summoningCircle, txt, view,
} from '#view'

const sky = picture(600, 672, () =>
  radiance(600, 672, 300, 370, ['#b8c4ff', '#4a58d0', '#161448']) + summoningCircle(300, 392, 204), { round: 14 })

/**
 * Boxes are 196 wide and start at 60 + index * 202, so indexes 0, 1 and 2 land at x 60, 262 and
 * 464 with 6 between them.
 */
const value = <const Name extends string>(name: Name, index: number, icon: CommonPicture, label: string) =>
  box('', 196, 80,
    img('', 'card_white', 196, 80),
    img('', icon, 44, 44).at(12, 16),
    txt('', label, 'small', 120, 'left').font({ size: 20 }).at(64, 8),
    txt(name, '', 'name', 124, 'left').font({ size: 24 }).at(64, 36),
  ).at(60 + index * 202, 848)

/**
 * The skill row is centred on the width of 720: i * 146 - 67 puts skill1 to skill4 at x 79, 225,
 * 371 and 517, and 517 + 124 = 641 leaves 79 on the right as well.
 */
export default view('handBookInfoPanel',
  box('', 720, 1280,
    img('panelBg', 'frame', 664, 1036).at(28, 130),
    img('sky', sky).at(60, 162),
    img('', 'resources/ui/outPic/DTSKDtips01dacaodi.png', 600, 500).at(60, 364),
    box('rolePos', 400, 440).at(160, 378),
    img('', 'plate', 340, 64).at(190, 192),
    img('jinsemingzikuang', 'photo_frame', 348, 72).at(186, 188),
    txt('nameLabel', '', 'heading', 300).font({ size: 34 }).at(210, 201),
    img('', 'icon_nbicon_zhanli', 48, 48).at(202, 278),
    txt('powerLabel', '', 'gold', 380, 'left').font({ size: 32 }).at(256, 282),
    img('careerIcon', 'icon_zhanshi', 60, 60).at(84, 186),
    txt('careerLabel', '', 'hud', 80).font({ size: 22 }).at(74, 246),
    btn('talentBtn', 96, 116,
      img('btn', medal('tree-growth', 'gold', 'leaf', 88)).as('talent').cx(),
      txt('label', '天赋', 'hud', 96).font({ size: 23 }).top(82),
    ).at(552, 580),
    value('value1', 0, 'gongji', '攻击'),
    value('value2', 1, 'shengming', '生命'),
    value('value3', 2, 'fangyu', '防御'),
    section('skillTitle', '技能').cx().top(944),
    series(1, 4, i => holder(`skill${i}`, 124).at(i * 146 - 67, 992)),
    closeButton().at(640, 110),
  ).through())
