import { DuDoreingRoomLoadingLogic } from '../../../src/game/room/DuDoreingRoomLoadingLogic.ts';
import { loadingFrame, template } from '../../../src/game/widgets/frames/index.ts';

export default template(DuDoreingRoomLoadingLogic, loadingFrame, { immediate: true });
