/*
 * Keeps one count per reason and deletes an entry when its last reference goes, so the size of the
 * map tells whether anything still blocks. Each `AddReference` needs a `ReduceReference` with the
 * same reason.
 */
import { KyGameUtils } from '../log/KyGameUtils.ts';

/** Counts the reasons to block something, such as firing. `IsValid` returns true if there are any. */
export class KyRefTool {
  readonly mapRef = new Map<string, number>();

  AddReference(reason: string) {
    this.mapRef.set(reason, (this.mapRef.get(reason) ?? 0) + 1);
    this.#log();
  }

  ReduceReference(reason: string) {
    const count = this.mapRef.get(reason);
    // An unmatched call changes no count.
    if (count === undefined) KyGameUtils.FishError('Ky', `KyRefTool ReduceReference Key:${reason}`);
    else if (count > 1) this.mapRef.set(reason, count - 1);
    else this.mapRef.delete(reason);
    this.#log();
  }

  IsValid() {
    return this.mapRef.size > 0;
  }

  ResetRef() {
    this.mapRef.clear();
  }

  #log() {
    for (const [reason, count] of this.mapRef) {
      KyGameUtils.FishLog('Ky', `KyRefInfo Key:${reason} RefCount:${count}`);
    }
  }
}
