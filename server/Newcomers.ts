import { Allowance } from './Allowance.ts';

const AT_ONCE = 100;
const PER_SECOND = 1;
const ADDRESSES = 10_000;

/** Counts the new guests of each address. Each guess at another's code makes one too. */
export class Newcomers {
  readonly #allowances = new Map<string, Allowance>();

  letsIn(address: string): boolean {
    const allowance = this.#allowances.get(address) ?? new Allowance(AT_ONCE, PER_SECOND);
    // who has asked last stands last
    this.#allowances.delete(address);
    this.#allowances.set(address, allowance);
    if (this.#allowances.size > ADDRESSES) this.#allowances.delete([...this.#allowances.keys()][0]);
    return allowance.take();
  }
}
