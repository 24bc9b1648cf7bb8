import { KyPlistRes } from '../../framework/resources/KyPlistRes.ts';

/** How often to look whether the atlas has come, in seconds. */
const GLANCE = 0.05;

/** Brings the parts of the windows, which stay for good. It goes on until they are there: no panel opens without. */
export async function loadInterface() {
  const parts = new KyPlistRes('interface');
  parts.AddReference();
  parts.LoadFile();
  while (!parts.IsLoaded()) {
    await new Promise((resolve) => setTimeout(resolve, GLANCE * 1000));
    parts.OnUpdate(GLANCE);
  }
}
