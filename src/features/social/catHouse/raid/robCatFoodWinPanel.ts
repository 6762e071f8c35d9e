import { WinPanel } from '#features/home/result/winPanel'
import { dataHub } from '#hubs'
import { SocialText } from '../../socialText.table'
import { foodOf } from '../catRules'
import { showFood } from './foodParts'

/** Below the band with the food. */
const HINT_Y = 794

/** Shows the food won in a raid. A tap outside closes it. */
export class RobCatFoodWinPanel extends WinPanel {
  override updateView(): void {
    super.updateView()
    const { ui } = this
    const food = foodOf(dataHub.catHourseInfo.successGetFoodId)
    ui.sureBtn.hide()
    ui.closeDescLabel.setPosition(null, HINT_Y)
    ui.caisebiaotou.hide()
    ui.awardTitle.setString('')
    ui.robCatFootLayer.setVisible(food !== null)
    if (!food) return
    showFood(ui['robCatFootLayer/gridPos'], food.id)
    ui['robCatFootLayer/label1'].setStringById(SocialText.foodTaken, food.name)
    ui['robCatFootLayer/label3'].setString(food.name)
  }
}
