import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'

const [CREATE, EDIT] = [1, 2]

const homeless = (hand: Hand) => hand.command('clubKick')
const president = (hand: Hand) => hand.command('club', { duty: 1 })
const skills = (level: number, count: number) => (hand: Hand) => hand.command('clubSkills', { level, count })

async function withApplicants(hand: Hand): Promise<void> {
  await president(hand)
  for (let i = 0; i < 5; i++) await hand.command('act', { name: 'clubApplicant' })
}

/** The host opens the tab with a red dot first, so the other tabs are opened by a tap. */
const byTab = (label: string) => async (hand: Hand) => {
  await hand.open('clubInfoPanel')
  await hand.tap(`btnList/~${label}`)
}

export default [
  {
    panel: 'clubMainPanel',
    async prepare(hand) {
      for (let i = 0; i < 3; i++) await hand.command('act', { name: 'clubChat' })
    },
  },
  { panel: 'clubListPanel', prepare: homeless },
  {
    panel: 'clubListPanel',
    name: 'empty',
    prepare: homeless,
    async act(hand) {
      await hand.tap('sousuo/MSJMczan')
      await hand.type('sousuo/searchLabel', '无名')
      await hand.tap('sousuo/MSJMfdan')
    },
  },
  { panel: 'clubCreatePanel', prepare: homeless, params: () => [CREATE] },
  { panel: 'clubCreatePanel', name: 'flag', prepare: president, params: () => [EDIT], act: hand => hand.tap('btnList/#1') },
  {
    panel: 'clubCreatePanel',
    name: 'edit',
    prepare: async hand => {
      await president(hand)
      await hand.open('clubInfoPanel')
    },
    params: () => [EDIT],
    async act(hand) {
      await hand.until(() => hand.isShown('layer3/opt1/select'))
      await hand.tap('layer3/opt2')
    },
  },
  { panel: 'clubEditorNamePanel', prepare: president, params: () => [EDIT] },
  { panel: 'clubEditorNoticePanel', prepare: president, params: () => [EDIT] },
  { panel: 'clubInfoBasePanel' },
  {
    panel: 'clubInfoPanel',
    prepare: president,
    open: byTab('公会详情'),
    async act(hand) {
      await hand.tap('clubInfoPanel:btn')
      await hand.tap('gold/btn')
      await hand.shown('getItemPanel')
      await hand.backTo('clubInfoPanel')
    },
  },
  { panel: 'clubMemberPanel', open: byTab('公会成员') },
  {
    panel: 'clubMemberPanel',
    name: 'menu',
    prepare: president,
    open: byTab('公会成员'),
    act: hand => hand.tap('list/#3/diandiandian'),
  },
  { panel: 'clubApplyPanel', prepare: withApplicants, open: byTab('申请') },
  { panel: 'clubApplyPanel', name: 'empty', prepare: president, open: byTab('申请') },
  { panel: 'clubLogPanel' },
  { panel: 'clubSkillPanel', prepare: skills(5, 2) },
  { panel: 'clubSkillPanel', name: 'locked', params: () => [3, 15] },
  {
    panel: 'dialogTipPanel',
    name: 'clubSkillReset',
    prepare: skills(5, 2),
    async open(hand) {
      await hand.open('clubSkillPanel')
      await hand.tap('shuaxintubiaos')
    },
  },
  { panel: 'clubSkillPanel', name: 'full', prepare: skills(20, 6) },
] satisfies Sample[]
