/*
 * Small helpers shared by the dungeon screens: floating tips, ticket counts, award lists, the
 * guide check and role pictures. They keep no state; each call reads the hubs or its arguments and
 * draws straight away.
 */
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUIList } from '#ui/kit/tuiList'

export const FIRST_PASS_MARK = 'shoutongtubiao'

export const floatText = (id: number): void => managerHub.tipsManager.showFloatTip(text(id))

const TICKET_COLOR = { some: '#fffef2', none: '#ff8f80' }

/** The count is red when no tickets are left. */
export function showTickets(label: TUILabel, count: number, most?: number): void {
  // With a limit the label reads like 2/5, without one just 2. The colour depends on the count
  // alone.
  label.setString(most === undefined ? count : `${count}/${most}`)
  label.setColor(count > 0 ? TICKET_COLOR.some : TICKET_COLOR.none)
}

export const oneTicketText = (): string => text(SharedText.cost, 1)

/**
 * With no guide running the id is undefined, which equals no step, so the answer is false.
 */
export const isGuideAt = (step: number): boolean => managerHub.newlyGuideManager.getGuideTemp()?.id === step

/** The awards of the first clear come first and are marked. */
export function showAwards(
  list: TUIList,
  awards: readonly ItemInfo[],
  firstPass: readonly ItemInfo[] = [],
  align?: 'center',
): void {
  list.setItems([...firstPass, ...awards], {
    align,
    // With two first-pass awards, cells 0 and 1 get the mark. The others are given null outright,
    // so a cell marked by an earlier call would not keep it.
    setup: (cell, _, i) => cell.setTipsIconSkin(i < firstPass.length ? FIRST_PASS_MARK : null),
  })
}

/**
 * An unknown role hides the image, and a later known one shows it again, so the same image can be
 * reused.
 */
export function showRolePicture(image: TUIImage, roleId: number): void {
  const role = configHub.roleTemplateList.getInfo(roleId)
  image.setVisible(role !== null)
  if (role) image.loadSheetPic(role.tabIcon[0], role.iconName)
}
