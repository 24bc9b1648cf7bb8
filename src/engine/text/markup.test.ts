import { expect, test } from 'vitest';
import { escapeMarkup, parseMarkup } from '../index.ts';

const bold = true;

test.each([
  [
    '<b>a<color=#ff0000>b</c></b>c',
    [{ text: 'a', bold }, { text: 'b', bold, color: '#ff0000' }, { text: 'c' }],
  ],
  [
    '<color=#FFDE>a<b>b</color>c',
    [
      { text: 'a', color: '#ffde00' },
      { text: 'b', bold, color: '#ffde00' },
      { text: 'c', bold },
    ],
  ],
  [
    '<color=#111111>a<color=#222222>b</c>c</c>d',
    [
      { text: 'a', color: '#111111' },
      { text: 'b', color: '#222222' },
      { text: 'c', color: '#111111' },
      { text: 'd' },
    ],
  ],
  ['1 < 2 <3', [{ text: '1 < 2 <3' }]],
  ['<size=3>a</size> A&B', [{ text: '<size=3>a</size> A&B' }]],
  ['a<br/>b', [{ text: 'a' }, { text: '\n' }, { text: 'b' }]],
])('parses %s', (markup, runs) => {
  expect(parseMarkup(markup)).toEqual(runs);
});

test.each(['<b>A&B</color>', '<color=#ff0000>A&B', '&lt;b&gt; &amp;amp; <'])(
  'shows %s as typed if it is escaped',
  (text) => {
    expect(parseMarkup(`${escapeMarkup(text)}<b>!</b>`)).toEqual([{ text }, { text: '!', bold }]);
  },
);
