/** The main menu, the fight HUD and its icons. */
export default {
  10000160: '挂机奖励',
  10000161: '奖励已满',
  10001230: '你的庄园遭到攻击<br/>快去看看吧！',
  10001405: '援军',
}
