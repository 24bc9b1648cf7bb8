const MULTIPLIER = 0x880355f21e6d1965n;
const MIX_MULTIPLIER = 0x2127599bf4325c37n;
const WORD = 8;

const wrap = (value: bigint) => BigInt.asUintN(64, value);

function mix(value: bigint) {
  const product = wrap((value ^ (value >> 23n)) * MIX_MULTIPLIER);
  return product ^ (product >> 47n);
}

/** Up to eight bytes, the first one lowest. */
const wordOf = (bytes: Uint8Array) => bytes.reduceRight((word, byte) => (word << 8n) | BigInt(byte), 0n);

export const KyDataUtils = {
  /** The 64-bit hash of that name with seed 0, as decimal text. Of each letter only the low byte counts. */
  fasthash64(text: string) {
    const bytes = Uint8Array.from({ length: text.length }, (_, place) => text.charCodeAt(place));
    let hash = wrap(BigInt(bytes.length) * MULTIPLIER);
    for (let start = 0; start < bytes.length; start += WORD) {
      hash = wrap((hash ^ mix(wordOf(bytes.subarray(start, start + WORD)))) * MULTIPLIER);
    }
    return mix(hash).toString();
  },
};
