/** The player and the stages. */
export default {
  10000279: '战斗失败，提升实力后再来吧',
  10000280: '挑战失败，提升实力后再来吧',
}
