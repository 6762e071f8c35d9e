import { box, holder, img, picture, radiance, rich, txt, view } from '#view'

const light = picture(552, 222, () => radiance(552, 222, 276, 84, ['#d8b0ff', '#6a4ad8', '#22125c']), { round: 14 })

/** For a description that fills its field. The game makes the background higher for longer ones, and the picture for shorter ones. */
export default view('skillTips',
  box('', 720, 1280,
    box('infoLayer', 600, 560,
      img('panelBg', 'frame', 600, 560),
      img('light', light).at(24, 24),
      holder('skillPos', 146).cx().top(36),
      txt('nameLabel', '', 'heading', 500).font({ size: 32 }).cx().top(190),
      rich('actDescLabel', '', 500, 'body').font({ size: 24, color: '#d2691e', align: 'center' }).cx().top(256),
      img('leftLine', 'heading_line', 180, 20).at(46, 302),
      txt('descTitleLabel', '技能描述', 'name', 120).font({ size: 24, color: '#9a5a22' }).cx().top(296),
      img('rightLine', 'heading_line', 180, 20).at(374, 302).flip(),
      img('descBg', 'hollow', 540, 186).cx().top(336),
      rich('descLabel', '', 504, 'body', 36).font({ size: 24 }).at(48, 346),
      txt('label2', '', 'small', 520).at(40, 490).hide(),
    ).cx().top(373),
  ).through())
