const MULTIPLIER = 0x880355f21e6d1965n;
const MIX_MULTIPLIER = 0x2127599bf4325c37n;
const WORD = 8;

const wrap = (value: bigint) => BigInt.asUintN(64, value);

function mix(value: bigint) {
  const product = wrap((value ^ (value >> 23n)) * MIX_MULTIPLIER);
  return product ^ (product >> 47n);
}

/** Reads up to eight bytes as one number, the lowest byte first. */
const wordOf = (bytes: Uint8Array) => bytes.reduceRight((word, byte) => (word << 8n) | BigInt(byte), 0n);

export const KyDataUtils = {
  /** Returns the 64-bit fasthash with seed 0, as decimal text. Only the low byte of each character is used. */
  fasthash64(text: string) {
    const bytes = Uint8Array.from({ length: text.length }, (_, place) => text.charCodeAt(place));
    let hash = wrap(BigInt(bytes.length) * MULTIPLIER);
    for (let start = 0; start < bytes.length; start += WORD) {
      hash = wrap((hash ^ mix(wordOf(bytes.subarray(start, start + WORD)))) * MULTIPLIER);
    }
    return mix(hash).toString();
  },
};
