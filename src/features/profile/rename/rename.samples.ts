/*
 * Lists the states in which the two panels can be opened as samples, one of them after a rename.
 */
import type { Sample } from '#boot/dev/sample'
import { managerHub } from '#hubs'

export default [
  { panel: 'renamePanel' },
  {
    panel: 'renamePanel',
    name: 'paid',
    account: 'new',
    prepare: () => managerHub.commonMessageSender.sendRename(2, '追风的小鹿斑比'),
  },
  { panel: 'redemptionCodePanel' },
] satisfies Sample[]
