import { bass, celesta, guitar, marimba, shaker, strings } from '../instruments.ts';
import { melody } from '../kit/notes.ts';
import { Song } from '../Song.ts';

/** Music of the loading screens: a music box over soft strings. */
export function loading() {
  const song = new Song(0.42, 'C G Am Em  F C Dm G  F G C G');
  const tune = melody(`
    C6:2 G5 E5 G5:2 -:2     | B5:2 G5 D5 G5:2 -:2        | A5:2 E5 C5 E5:2 -:2       | G5:2 E5 B4 E5:2 -:2 |
    A5:2 C6 A5 F5:2 A5:2    | G5:2 C6 G5 E5:2 G5:2       | F5 A5 D6:2 C6 A5 F5:2     | G5 B5 D6:2 -:4      |
    C6:2 A5 C6 D6:2 C6:2    | B5:2 G5 B5 D6:2 B5:2       | E6:2 D6 C6 G5:2 E5:2      | D6:3 - G5 A5 B5:2   `);
  song.play(celesta, tune, { reverb: 0.45 });
  song.play(marimba, song.figure('1.2.3.2.', 60), { level: -8, pan: -0.7, reverb: 0.3 });
  song.play(guitar, song.figure('...3.4.3', 55), { level: -9, pan: 0.7, reverb: 0.25 });
  song.play(strings, song.figure('1-------', 55), { level: -12, pan: -0.4, reverb: 0.5 });
  song.play(strings, song.figure('3-------', 55), { level: -13, pan: 0.4, reverb: 0.5 });
  song.play(bass, song.figure('1---3-.. | 1---4-..', 36, true), { level: -7, reverb: 0 });
  song.play(shaker, song.rhythm('x.X.x.X.'), { level: -17, reverb: 0.2 });
  return song.finish(-22);
}
