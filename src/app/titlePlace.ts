/** How far the title's center is above the center of the screen, as a share of the screen's height. */
export const TITLE_PLACE = 0.335;
