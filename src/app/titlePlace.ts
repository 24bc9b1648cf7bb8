/** Distance from the center of the screen up to the center of the title, as a share of the screen's height. */
export const TITLE_PLACE = 0.335;
