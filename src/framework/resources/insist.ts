import { after } from '../../engine/index.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';

export const RETRY_SECONDS = 2;

/** Repeats a load until it succeeds. Use it for files without which the game can't continue. */
export async function insist<Asset>(load: () => Promise<Asset>, complaint: string): Promise<Asset> {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      KyGameUtils.FishError('Ky', complaint, error);
    }
    await new Promise<void>((resolve) => after(RETRY_SECONDS, resolve));
  }
}
