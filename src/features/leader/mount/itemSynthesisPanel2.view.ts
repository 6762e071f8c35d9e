import { recipeBlock, synthesisDialog, view } from '#view'

export default view('itemSynthesisPanel2',
  synthesisDialog(2,
    recipeBlock('cell1', 'cell2', 'layer3').at(40, 66),
    recipeBlock('cell3', 'cell4', 'layer4').at(40, 350)))
