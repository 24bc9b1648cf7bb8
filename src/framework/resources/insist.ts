import { after } from '../../engine/index.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';

/** Until a load that failed is tried again. */
export const RETRY_SECONDS = 2;

/** For what nothing goes on without: it is asked for until it is there. */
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
