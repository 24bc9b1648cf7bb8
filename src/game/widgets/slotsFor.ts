import type { Component } from '../../engine/index.ts';

/** Returns the first `count` slots, after making those that are missing. Hides all others. */
export function slotsFor<Slot extends Component>(slots: Slot[], count: number, make: () => Slot): Slot[] {
  while (slots.length < count) slots.push(make());
  for (const [place, { node }] of slots.entries()) node.active = place < count;
  return slots.slice(0, count);
}
