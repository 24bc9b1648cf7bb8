/** Fields that give access to an account or a payment, or tell who the player is. */
const secrets = new Set([
  ...['token', 'fresh_token', 'random_code', 'code', 'tp_data'],
  ...['rawData', 'raw_data', 'signature', 'nickName', 'avatarUrl'],
  ...['secretKey', 'PrepayId', 'orderInfo', 'OrderId', 'info_id', 'pre_order_info'],
]);

/** Shown instead of codes and personal data. */
export const HIDDEN = '•••';

/** Returns JSON without empty fields, and with secrets hidden. */
export const readable = (record: unknown) =>
  JSON.stringify(record, (name, value) => {
    if (value === null || value === '' || (Array.isArray(value) && value.length === 0)) return undefined;
    if (secrets.has(name)) return HIDDEN;
    return value instanceof Uint8Array ? [...value].map((byte) => byte.toString(16)).join(' ') : value;
  });
