import { DuDoreingWorldLoadingPaneLogic } from '../../../src/game/hall/DuDoreingWorldLoadingPaneLogic.ts';
import { loadingFrame, template } from '../../../src/game/widgets/frames/index.ts';

export default template(DuDoreingWorldLoadingPaneLogic, loadingFrame, { immediate: true });
