import { bass, celesta, flute, guitar, horn, kick, shaker, snare, strings } from '../instruments.ts';
import { melody, octaveLower } from '../kit/notes.ts';
import { Song } from '../Song.ts';

/** Music of the third room: above the clouds, wide and bright, in G. */
export function heights() {
  const song = new Song(0.45, 'G D Em C  G D C D  Em C G D  Em C D D', 3);
  const tune = melody(`
    B5:3 A5 G5:2 D5:2       | A5:3 G5 F#5:2 D5:2         | G5:3 F#5 E5:2 B5:2        | C6:3 B5 G5:4        |
    B5:3 D6 B5:2 G5:2       | A5:3 D6 A5:2 F#5:2         | E5 G5 C6:2 B5 A5 G5:2     | A5:6 -:2            |
    E6:3 D6 B5:2 G5:2       | E6:3 D6 C6:2 G5:2          | D6:3 B5 G5:2 B5:2         | A5:4 D6:4           |
    E6:2 F#6 G6 F#6:2 E6:2  | E6:3 D6 C6:2 E6:2          | D6:2 C6 B5 A5:2 F#5:2     | A5:2 B5 C6 D6:3 -   `);
  song.play(horn, octaveLower(tune), { pan: -0.2, reverb: 0.4, bars: '1-16 41-48' });
  song.play(flute, tune, { level: -4, pan: 0.2, reverb: 0.5, bars: '1-16 33-48' });
  const glitter = song.figure('1324354253423432', 67);
  song.play(celesta, glitter, { level: -9, pan: 0.8, reverb: 0.5, bars: '1-16 41-48' });
  song.play(celesta, glitter, { level: -3, pan: 0.4, reverb: 0.5, bars: '17-40' });
  song.play(guitar, song.figure('1.2.3.2.', 55), { level: -8, pan: -0.8, reverb: 0.2, bars: '1-16 25-48' });
  song.play(strings, song.figure('1-------', 55), { level: -11, pan: -0.6, reverb: 0.5 });
  song.play(strings, song.figure('3-------', 55), { level: -11, pan: 0.6, reverb: 0.5, bars: '9-48' });
  song.play(bass, song.figure('1-1-1-3-', 36, true), { level: -6, reverb: 0, bars: '1-24 29-32 37-48' });
  song.play(kick, song.rhythm('X...X.x.'), { level: -13, reverb: 0, bars: '1-16 25-32 41-48' });
  song.play(snare, song.rhythm('..X...X.'), { level: -14, reverb: 0.3, bars: '1-16 41-48' });
  song.play(shaker, song.rhythm('x.X.x.X.x.X.x.Xx'), {
    level: -14,
    pan: 0.6,
    reverb: 0.1,
    bars: '1-16 21-32 37-48',
  });
  return song.finish(-23);
}
