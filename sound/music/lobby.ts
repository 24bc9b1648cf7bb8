import { bass, celesta, flute, guitar, kick, marimba, shaker, snare, strings } from '../instruments.ts';
import { melody, octaveLower } from '../kit/notes.ts';
import { Song } from '../Song.ts';

/** Music of the hall: a cheerful walk in C. */
export function lobby() {
  const song = new Song(0.45, 'C Am F G  Em Am F G  F G Em Am  Dm G C C', 3);
  const tune = melody(`
    G5:2 E5 G5 A5 G5:2 E5   | C6:2 A5 G5 A5:3 -          | A5:2 G5 A5 C6 A5:2 G5     | D5:2 E5 G5 D5:3 -   |
    G5:2 E5 G5 B5 G5:2 E5   | C6:2 D6 C6 A5:3 -          | A5 G5 F5 A5 C6:2 A5:2     | G5:2 A5 B5 D6:3 -   |
    C6:3 A5 C6:2 D6 C6      | B5:3 G5 B5:2 C6 B5         | G5:2 B5:2 E6:2 D6 B5      | C6:4 A5:2 -:2       |
    A5:2 F5 A5 D6 C6:2 A5   | B5 A5 G5:2 A5 B5 D6:2      | C6:3 G5 E5:2 G5:2         | C6:4 - G5 A5 B5     `);
  song.play(flute, octaveLower(tune), { reverb: 0.35, bars: '1-16 41-48' });
  song.play(celesta, tune, { level: -6, pan: 0.4, reverb: 0.4, bars: '1-16 33-48' });
  song.play(marimba, song.secondVoice(tune), { level: -8, pan: -0.6, bars: '5-16 41-48' });
  song.play(marimba, song.figure('3.2.4.3. | 2.3-..1.', 60), { level: -6, pan: -0.4, bars: '17-32' });
  song.play(guitar, song.figure('1-3-.243 | 1-3-.24-', 55), { level: -6, pan: 0.7, reverb: 0.15 });
  song.play(strings, song.figure('1------- | 2-------', 55), {
    level: -12,
    pan: -0.4,
    reverb: 0.5,
    bars: '9-16 25-48',
  });
  song.play(strings, song.figure('3------- | 4-------', 55), { level: -13, pan: 0.4, reverb: 0.5 });
  song.play(bass, song.figure('1--.3-1. | 1--.3-4.', 36, true), { level: -5, reverb: 0, bars: '1-32 37-48' });
  song.play(kick, song.rhythm('X...X... | X...X.x.'), { level: -14, reverb: 0, bars: '1-16 25-32 41-48' });
  song.play(snare, song.rhythm('..x...x. | ..x...xx'), { level: -15, reverb: 0.2, bars: '1-16 41-48' });
  song.play(shaker, song.rhythm('xxXxxxXx'), { level: -14, pan: -0.8, reverb: 0.1, bars: '1-32 37-48' });
  return song.finish(-22);
}
