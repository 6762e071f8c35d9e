import * as surface from '../../paint/surfaces'
import type { Kid } from '../node'
import { box, holder, img, list, rich, txt } from '../nodes'
import { button } from './buttons'
import { heroHeader } from './heroes'

// Common parts of the profile screens. Their code is in `src/features/profile`.

/** A tab of the head picker, over the paper of its host. For `LookPicker`. */
export const lookPicker = <Kids extends Kid[]>(listHeight: number, ...kids: Kids) =>
  box(
    '',
    720,
    1280,
    img('', 'card_gold', 600, 178).at(60, 282),
    holder('headPos', 146).at(76, 296),
    txt('nameLabel', '', 'name', 200, 'left').font({ size: 30 }).at(240, 300),
    txt('stateLabel', '', 'good', 210, 'right').font({ size: 20 }).at(432, 308),
    rich('descLabel', '', 400, 'body', 32).at(240, 352),
    img('', 'hollow', 600, listHeight + 20).at(60, 472),
    list('itemList', 642, listHeight)
      .cells({ gap: [0, 10] })
      .at(39, 482),
    txt('hintLabel', '点击上方图案，预览并更换', 'small', 400).font({ size: 22 }).cx().top(948),
    button('okBtn', 'green', '穿戴', 264).cx().top(926),
    ...kids,
  ).through()

/** A tab that shows a hero of a profile: name, career and power on the host's stage, values on its paper. For `OtherHeroTab`. */
export const otherHeroTab = <Kids extends Kid[]>(...kids: Kids) =>
  box(
    '',
    720,
    1280,
    holder('rolePos', 400, 460).at(160, 130),
    img('nameBg', surface.ribbon(['#5a5aa0', '#26265a', '#14143a']), 340, 80).at(190, 566),
    img('jinsemingzikuang', surface.ribbon(['#ffc63a', '#8a4a08', '#5a2c04']), 340, 80)
      .at(190, 566)
      .hide(),
    txt('nameLabel', '', 'heading', 230).at(245, 577),
    img('', 'plate', 130, 40).at(44, 587),
    img('careerIcon', 'icon_zhanshi', 48, 48).at(30, 583),
    txt('careerLabel', '', 'hud', 84).font({ size: 23 }).at(80, 591),
    img('combatBg', 'plate', 180, 40).at(532, 587),
    txt('combatLabel', '', 'gold', 170).font({ size: 23 }).at(537, 591),
    box('header', 704, 100, heroHeader()).at(8, 730),
    ...kids,
  ).through()
