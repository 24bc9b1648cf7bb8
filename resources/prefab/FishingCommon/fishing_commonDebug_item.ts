import { DuDoreingDebugCellLogic } from '../../../src/game/widgets/DuDoreingDebugCellLogic.ts';
import { template, text } from '../../../src/game/widgets/frames/index.ts';

export default template(DuDoreingDebugCellLogic, (line) => {
  line.node.setSize(1440, 52);
  line.node.setAnchor(0, 1);
  line.label = text(line.node, '', 8, -26, { align: 'left', size: 40, color: '#ffffff', maxWidth: 1424 });
});
