/** The game's own typefaces, which `loadFonts` brings. */

/** For titles and buttons. */
export const DISPLAY_FONT = "Display, Text, 'PingFang SC', 'Microsoft YaHei', 'Noto Sans CJK SC', sans-serif";
/** For everything else; players' names may hold characters that only the system's fonts have. */
export const TEXT_FONT = "Text, 'PingFang SC', 'Microsoft YaHei', 'Noto Sans CJK SC', sans-serif";
