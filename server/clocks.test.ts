import { expect, test } from 'vitest';
import { RoomClock } from './RoomClock.ts';
import { ServerClock } from './ServerClock.ts';

test('days and weeks begin at midnight in UTC+8', () => {
  const clock = new ServerClock();
  const sundayNight = Date.parse('2024-03-10T23:59:59+08:00');
  const mondayMorning = Date.parse('2024-03-11T00:00:00+08:00');
  const nextSunday = Date.parse('2024-03-17T23:59:59+08:00');
  expect(clock.day(mondayMorning) - clock.day(sundayNight)).toBe(1);
  expect(clock.week(mondayMorning) - clock.week(sundayNight)).toBe(1);
  expect(clock.week(nextSunday)).toBe(clock.week(mondayMorning));
});

test('a room counts the right frames even if its timers are late', () => {
  let time = 1000;
  const clock = new RoomClock(() => time);
  const done: string[] = [];
  clock.at(40, () => {
    done.push(`wave at ${clock.frame}`);
    clock.startWave(40);
    clock.at(2, () => done.push(`second wave at ${clock.frame}`));
  });
  clock.at(10, () => done.push(`target at ${clock.frame}`));
  const callOff = clock.at(20, () => done.push('called off'));
  callOff();

  time += 499;
  clock.run();
  expect(done).toEqual([]);
  time += 1;
  clock.run();
  time += 1530;
  clock.run();
  expect(clock.frame).toBe(0);
  time += 75;
  clock.run();
  expect(done).toEqual(['target at 10', 'wave at 40', 'second wave at 2']);
  clock.stop();
});
