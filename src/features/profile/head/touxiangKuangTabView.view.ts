import { img, lookPicker, medal, rich, view } from '#view'

export default view('touxiangKuangTabView',
  lookPicker(284, img('', 'card_blue', 600, 122).at(60, 788),
    img('', medal('trophy-cup', 'gold', 'violet', 88)).as('ways').at(78, 804),
    rich('wayLabel',
      '完成<font color=#e0761a>成就</font>、参与<font color=#e0761a>活动</font>或在<font color=#e0761a>商店</font>兑换，<br>都能获得新的头像框。', 460)
      .at(184, 816)))
