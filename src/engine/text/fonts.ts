/** Font families, as in CSS. `loadFonts` loads the game's own typefaces "Display" and "Text". */

/** For titles and buttons. */
export const DISPLAY_FONT = "Display, Text, 'PingFang SC', 'Microsoft YaHei', 'Noto Sans CJK SC', sans-serif";
/** For all texts except titles and buttons. Players' names can contain characters that only the system's fonts have. */
export const TEXT_FONT = "Text, 'PingFang SC', 'Microsoft YaHei', 'Noto Sans CJK SC', sans-serif";
