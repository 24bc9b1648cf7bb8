import { host } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import type { StarPlayer } from './starPlayers.ts';

const KINDS = [0, 1, 2];
const SLOTS = 9;
const MOST_TRIES = 2000;

/** Selects random star players. Players are rarely selected twice in a row. */
export class StarDraw {
  readonly #counts: readonly number[];
  /** Number of rich players to choose from. Those further down in the server's list are ignored. */
  readonly #richSelect: number;
  readonly #lists: StarPlayer[][] = KINDS.map(() => []);
  /** For each list, the players that the next draw skips. */
  readonly #lastPicks: number[][];

  constructor() {
    const tables = TDicDatdaManager.getInstance();
    const isSet = KyAppDefine.starusers_type_num !== null;
    this.#counts = KyAppDefine.starusers_type_num ?? tables.GetInformJsonByKey('starusers_type_num') ?? [];
    this.#richSelect = isSet
      ? KyAppDefine.starusers_richman_select
      : (tables.GetInformJsonByKey('starusers_richman_select') ?? 0);
    this.#lastPicks = KINDS.map((kind) =>
      Array.from({ length: this.#counts[kind] ?? 0 }, (_, place) => place),
    );
  }

  setList(kind: number, players: StarPlayer[]) {
    this.#lists[kind] = kind === 0 ? players.slice(0, this.#richSelect) : players;
  }

  draw(): StarPlayer[] {
    const drawn: StarPlayer[] = [];
    for (const kind of KINDS) this.#drawKind(kind, drawn);
    return drawn.slice(0, SLOTS);
  }

  #drawKind(kind: number, drawn: StarPlayer[]) {
    const list = this.#lists[kind];
    if (list.length === 0) return;
    const candidates = [...list.keys()].filter((place) => !this.#lastPicks[kind].includes(place));
    const picks: number[] = [];
    for (let tries = 0; picks.length < (this.#counts[kind] ?? 0) && candidates.length > 0; tries++) {
      if (tries > MOST_TRIES) {
        KyGameUtils.FishLog('Ky', '容错！');
        return;
      }
      const place = candidates[Math.floor(host.random() * candidates.length)];
      if (drawn.some(({ uid }) => uid === list[place].uid)) continue;
      drawn.push(list[place]);
      picks.push(place);
    }
    this.#lastPicks[kind] = picks;
  }
}
