import { RateLimit } from './RateLimit.ts';

const AT_ONCE = 100;
const PER_SECOND = 1;
const ADDRESSES = 10_000;

/**
 * Who has one of the long addresses has all that begin with the same four groups. Some proxies write the port of each
 * connection behind the address.
 */
function networkOf(address: string): string {
  if (address.includes('.')) return address.replace(/:\d+$/, '');
  const zeros = 8 - address.split(':').filter(Boolean).length;
  const full = address.replace('::', `:${'0:'.repeat(Math.max(zeros, 0))}`);
  return full.split(':').slice(0, 4).join(':');
}

/** Counts the new guests of each address. Each guess at another's code would be one too. */
export class NewGuestLimit {
  readonly #limits = new Map<string, RateLimit>();

  letsIn(address: string): boolean {
    const network = networkOf(address);
    const limit = this.#limits.get(network) ?? new RateLimit(AT_ONCE, PER_SECOND);
    // whoever has asked last stands last
    this.#limits.delete(network);
    this.#limits.set(network, limit);
    const [first] = this.#limits.keys();
    if (this.#limits.size > ADDRESSES) this.#limits.delete(first);
    return limit.take();
  }
}
