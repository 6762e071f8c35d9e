import { WinPanel } from '#features/home/result/winPanel'
import { dataHub } from '#hubs'
import { foodOf } from '../catRules'
import { showFood } from './foodParts'

/** Shows the food that a raid has won. A tap beside it closes. */
export class RobCatFoodWinPanel extends WinPanel {
  override updateView(): void {
    super.updateView()
    const { ui } = this
    const food = foodOf(dataHub.catHourseInfo.successGetFoodId)
    ui.sureBtn.hide()
    ui.caisebiaotou.hide()
    ui.awardTitle.setString('')
    ui.robCatFootLayer.setVisible(food !== null)
    if (!food) return
    showFood(ui['robCatFootLayer/gridPos'], food.id)
    ui['robCatFootLayer/label1'].setStringById(10000854, food.name)
    ui['robCatFootLayer/label3'].setString(food.name)
  }
}
