/** The middle of the title lies above that of the screen by this share of its height, so that tall phones breathe. */
export const TITLE_PLACE = 0.335;
