import { RateLimit } from './RateLimit.ts';

const AT_ONCE = 100;
const PER_SECOND = 1;
const ADDRESSES = 10_000;

/** Returns the part of an IP address that all devices of one internet connection share. */
function networkOf(address: string): string {
  if (address.includes('.')) return address.replace(/:\d+$/, '');
  const zeros = 8 - address.split(':').filter(Boolean).length;
  const full = address.replace('::', `:${'0:'.repeat(Math.max(zeros, 0))}`);
  return full.split(':').slice(0, 4).join(':');
}

/**
 * Limits how many guests can be created from each address. Each unknown login code creates a guest, so this also limits
 * how many codes an attacker can try.
 */
export class NewGuestLimit {
  readonly #limits = new Map<string, RateLimit>();

  letsIn(address: string): boolean {
    const network = networkOf(address);
    const limit = this.#limits.get(network) ?? new RateLimit(AT_ONCE, PER_SECOND);
    // keeps the addresses in the order of their last use
    this.#limits.delete(network);
    this.#limits.set(network, limit);
    const [first] = this.#limits.keys();
    if (this.#limits.size > ADDRESSES) this.#limits.delete(first);
    return limit.take();
  }
}
