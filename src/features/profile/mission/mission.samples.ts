/*
 * Lists the panels of this feature to open as samples, with the account, parameters, preparation
 * or action that some of them need. The entry for a new account raises its progress through
 * commands and claims finished tasks.
 */
import type { Sample } from '#boot/dev/sample'
import { dataHub, managerHub } from '#hubs'
import { TaskState } from './missionInfoList'
import { TaskType } from './taskType.table'

function claimDayTasks(): void {
  for (const task of dataHub.missionInfoList.getInfoListByType(TaskType.Day_Type))
    if (task.getState() === TaskState.claimable) managerHub.missionMessageSender.sendMissionSubmit(TaskType.Day_Type, task.taskId)
}

export default [
  { panel: 'missionDailyPanel' },
  {
    panel: 'missionDailyPanel',
    name: 'new',
    account: 'new',
    // The gate and the count come before the claims, since `claimDayTasks` submits only tasks that
    // are claimable at that moment.
    async prepare(hand) {
      await hand.command('gate', { gate: 9 })
      await hand.command('count', { what: 'upgrades', times: 5 })
      claimDayTasks()
      // Stops the fight, since textures of new monsters would be reported as left behind by the panel.
      managerHub.moduleControllers.gateSceneController?.gateController.stop()
    },
    act: hand => hand.drag('itemList', { dy: -1600 }),
  },
  { panel: 'missionAchievementPanel' },
  { panel: 'mainTaskTip', params: () => dataHub.missionInfoList.getMainTaskItemInfo()!, restMs: 1000 },
] satisfies Sample[]
