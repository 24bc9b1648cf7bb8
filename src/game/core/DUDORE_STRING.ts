const texts: Record<string, string | undefined> = {
  'disconnect lobby': '服务器连接失败\n请检查网络或联系客服',
  room_enter_full: '房间已满\n请到其他房间',
  room_enter_close: '服务器正在维护中\n请稍作休息',
};

/** Returns the text of a key, or the key itself if it has no text. */
export const DUDORE_STRING = (strKey?: string | null) => texts[strKey ?? ''] ?? strKey ?? '';
