import {
  bass,
  celesta,
  flute,
  guitar,
  kick,
  marimba,
  shaker,
  steelPan,
  strings,
  woodblock,
} from '../instruments.ts';
import { melody, octaveLower } from '../kit/notes.ts';
import { Song } from '../Song.ts';

/** Music of the first room: sunny islands, in F. */
export function sea() {
  const song = new Song(0.45, 'F Bb C F  F Bb C F  Dm Am Bb F  Gm C F C', 3);
  const tune = melody(`
    A5:2 C6 A5:2 F5 A5:2    | Bb5:2 D6 Bb5:2 F5 G5:2     | G5:2 C6 Bb5:2 G5 E5:2     | F5:3 A5:3 C6:2      |
    A5:2 C6 A5:2 F5 A5:2    | Bb5:2 D6 F6:2 D6 Bb5:2     | C6:2 Bb5 G5:2 E5 G5:2     | F5:6 -:2            |
    D6:3 C6 A5:4            | C6:3 A5 E5:4               | D6:3 C6 Bb5:2 D6:2        | C6:6 A5:2           |
    Bb5:2 A5 G5:2 A5 Bb5:2  | C6:2 Bb5 G5:2 E5 C5:2      | F5 A5 C6 F6:2 C6 A5:2     | G5:3 C6:3 -:2       `);
  song.play(steelPan, octaveLower(tune), { pan: 0.2, reverb: 0.35, bars: '1-16 41-48' });
  song.play(celesta, tune, { level: -9, pan: -0.4, reverb: 0.4, bars: '1-16 33-48' });
  song.play(flute, song.secondVoice(tune), { level: -7, pan: -0.5, reverb: 0.5, bars: '9-16 25-32 41-48' });
  song.play(guitar, song.figure('.2.2.2.2', 58), { level: -8, pan: 0.8, reverb: 0.15 });
  song.play(guitar, song.figure('.3.3.3.3', 58), { level: -8, pan: 0.8, reverb: 0.15 });
  song.play(marimba, song.figure('1..2..3.', 53), { level: -8, pan: -0.8, bars: '1-16 33-48' });
  song.play(marimba, song.figure('4.3..2.3 | 4..5..4.', 60), { level: -6, pan: -0.6, bars: '17-32' });
  song.play(strings, song.figure('2-------', 58), { level: -14, reverb: 0.5, bars: '9-16 25-48' });
  song.play(bass, song.figure('1-.3-.4-', 36, true), { level: -5, reverb: 0, bars: '1-32 37-48' });
  song.play(kick, song.rhythm('X..x..X.'), { level: -14, reverb: 0, bars: '1-16 25-32 41-48' });
  song.play(woodblock, song.rhythm('x..X..x. | ..x.X...'), {
    level: -19,
    pan: 0.8,
    reverb: 0.2,
    bars: '1-32 41-48',
  });
  song.play(shaker, song.rhythm('xxXxxxXxxxXxxxXx'), {
    level: -14,
    pan: -0.8,
    reverb: 0.1,
    bars: '1-32 37-48',
  });
  return song.finish(-23);
}
