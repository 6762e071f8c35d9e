import { recipeBlock, synthesisDialog, view } from '#view'

export default view('itemSynthesisPanel',
  synthesisDialog(1,
    recipeBlock('cell1', 'cell2', 'layer3').at(40, 66)))
