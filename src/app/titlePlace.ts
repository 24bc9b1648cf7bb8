/** Distance between the centers of the screen and the title above it, as a share of the screen's height. */
export const TITLE_PLACE = 0.335;
