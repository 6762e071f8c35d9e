import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'

const PRESENTATIONS = [PanelId.getItemPanel, PanelId.newHeroGetPanel, PanelId.elfNewGetPanel]

/** Whether the player sees, or is about to see, what he has just received. */
export const isPresenting = (): boolean => PRESENTATIONS.some(panelId => managerHub.uiManager.isComing(panelId))
