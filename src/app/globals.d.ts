/** Address of the game package's script. Set by the build. */
declare const __GAME_PACKAGE__: string;
