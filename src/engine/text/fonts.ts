/** Font families, as in CSS. `loadFonts` loads the game's own typefaces "Display" and "Text". */

/** Font of titles and buttons. */
export const DISPLAY_FONT = "Display, Text, 'PingFang SC', 'Microsoft YaHei', 'Noto Sans CJK SC', sans-serif";
/** Font of all texts except titles and buttons. Rare characters come from the system's fonts. */
export const TEXT_FONT = "Text, 'PingFang SC', 'Microsoft YaHei', 'Noto Sans CJK SC', sans-serif";
