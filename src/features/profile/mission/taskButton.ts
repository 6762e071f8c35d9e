import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, managerHub } from '#hubs'
import type { TUIButton } from '#ui/kit/tuiButton'
import { ProfileText } from '../profileText.table'
import { type MissionItemInfo, TaskState } from './missionInfoList'
import { TaskCondition } from './taskCondition.table'
import type { TaskTemplateInfo } from './taskTemplateList'

/** Gives a task's button the text, skin and red dot of the task's state. */
export function drawTaskButton(button: TUIButton, state: number): void {
  const isClaimable = state === TaskState.claimable
  const isClaimed = state === TaskState.claimed
  button.setString(text(isClaimed ? SharedText.claimed : isClaimable ? SharedText.claim : SharedText.go))
  button.setCommonSkin(isClaimable ? 'btn_btn202' : 'btn_btn201')
  button.setGray(isClaimed)
  button.setReddot(isClaimable)
}

/** Handles a tap on a task's button: claims the award, opens the place where the task is done, or tells why it can't. */
export function runTaskButton(task: MissionItemInfo): void {
  const { template } = task
  const state = task.getState()
  if (!template) return
  if (state === TaskState.claimed) managerHub.tipsManager.showFloatDesc(ProfileText.awardClaimed)
  else if (state === TaskState.claimable) managerHub.missionMessageSender.sendMissionSubmit(template.type, template.id)
  else if (state !== TaskState.inProgress) return
  else if (template.condition === TaskCondition.logIn) managerHub.tipsManager.showFloatTip('今日已完成登录')
  else goToTask(template)
}

/** The same as `runTaskButton`, for pages whose locked tasks also have a button. */
export function runActivityTask(task: MissionItemInfo): void {
  if (task.getState() === TaskState.locked) managerHub.tipsManager.showFloatDesc(SharedText.notActivated)
  else runTaskButton(task)
}

/** Opens the place where a task is done. Sharing counts as done when it is started. */
export function goToTask({ id, condition, needId }: TaskTemplateInfo): void {
  if (condition === TaskCondition.share) {
    managerHub.sdkApi.wxZf(text(SharedText.shareGame))
    managerHub.missionMessageSender.sendClientFinish(condition, needId)
  } else managerHub.triggerManager.doHandler(configHub.taskTemplateList.getDeployEvent(id))
}
