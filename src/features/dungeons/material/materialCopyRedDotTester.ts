import { EventType } from '../../../config/eventType.table'
import { RedDot } from '../../../config/redDotId.table'
import { dataHub } from '../../../hubs'
import { RedDotTester } from '../../../state/redDotTester'

export class MaterialCopyRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.materialCopyInfo, [EventType.Material_Copy_Count], () =>
      this.show(RedDot.materialCopy, dataHub.materialCopyInfo.hasRed()),
    )
  }
}
