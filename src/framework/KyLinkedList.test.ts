/*
 * Checks that the links, the size and the loop position of the list stay consistent when elements
 * are removed, also in the middle of a loop. `drop` runs the removing loop, and `contents` then
 * verifies the links in both directions.
 */
import { describe, expect, it } from 'vitest';
import { KyLinkedList } from './KyLinkedList.ts';

function listOf(...elements: number[]) {
  const list = new KyLinkedList<number>();
  for (const element of elements) list.append(element);
  return list;
}

/** Returns the elements from first to last, and checks that the backward links match. */
function contents(list: KyLinkedList<number>) {
  const elements: number[] = [];
  list.each((element) => elements.push(element));
  const backwards: number[] = [];
  // `begin` resets the list's loop position, so `contents` must not be called inside a
  // `stepForward` loop.
  let last = list.begin();
  while (last?.next) last = last.next;
  for (; last; last = last.previous) backwards.push(last.element);
  expect(backwards.reverse()).toEqual(elements);
  expect(list.size()).toBe(elements.length);
  return elements;
}

function drop(list: KyLinkedList<number>, isOver: (element: number) => boolean) {
  const seen: number[] = [];
  let node = list.begin();
  while (node !== list.end()) {
    seen.push(node.element);
    // Both branches move the list's own position along with `node`. Otherwise the next
    // `stepForward` would continue from the wrong place.
    node = isOver(node.element) ? list.removeStep(node) : list.stepForward();
  }
  return seen;
}

describe('KyLinkedList', () => {
  it.each([
    { gone: [1], left: [2, 3, 4] },
    { gone: [4], left: [1, 2, 3] },
    { gone: [2, 3], left: [1, 4] },
    { gone: [1, 2, 3, 4], left: [] },
  ])('removes $gone during a loop that visits every element once', ({ gone, left }) => {
    const list = listOf(1, 2, 3, 4);
    expect(drop(list, (element) => gone.includes(element))).toEqual([1, 2, 3, 4]);
    expect(contents(list)).toEqual(left);
    // Appending shows that the tail is still right after the last element, or every element, was
    // removed.
    list.append(5);
    expect(contents(list)).toEqual([...left, 5]);
  });

  it('removes elements by value, by index, and from the start', () => {
    const list = listOf(1, 2, 1, 3);
    // Only the first of the two equal elements goes, and removing the absent 9 changes nothing.
    list.remove(1);
    list.remove(9);
    expect(contents(list)).toEqual([2, 1, 3]);
    expect([list.removeAt(-1), list.removeAt(3), list.removeAt(1)]).toEqual([false, false, true]);
    expect(contents(list)).toEqual([2, 3]);
    expect([list.search(3), list.search(1)]).toEqual([true, false]);
    expect([list.pop(), list.pop(), list.pop()]).toEqual([2, 3, null]);
    expect(contents(list)).toEqual([]);
  });

  it('continues `each` if the current element is removed', () => {
    const list = listOf(1, 2, 3);
    const seen: number[] = [];
    list.each((element) => {
      seen.push(element);
      // The removed node keeps its `next`, which `each` reads only after this callback returns.
      list.remove(element);
    });
    expect(seen).toEqual([1, 2, 3]);
    expect(list.size()).toBe(0);
  });
});
