/** Where the game package's script lies; set by the build. */
declare const __GAME_PACKAGE__: string;
