import { achievements } from './achievements'
import { dailyTasks } from './daily'
import { farmTasks, promotionTasks } from './events'
import { handbookTabs, sevenDayTargets, trainTabs, tripTasks } from './firstDays'
import { mainTasks } from './main'
import { inOrder, type Task } from './task'

export const tasks: readonly Task[] = [
  ...inOrder(dailyTasks),
  ...inOrder(achievements),
  ...inOrder(mainTasks),
  ...sevenDayTargets,
  ...[...trainTabs, ...handbookTabs].flatMap(tab => tab.tasks),
  ...tripTasks,
  ...farmTasks,
  ...promotionTasks,
]
