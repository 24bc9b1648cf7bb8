/** All functions and classes for building templates. */

export { besideMenu, notchShift, topBarEnd } from '../topBar.ts';
export { appear, show } from './appear.ts';
export * from './buttons.ts';
export * from './frames.ts';
export { goldenRays } from './goldenRays.ts';
export * from './loadingFrame.ts';
export * from './parts.ts';
export { plaque } from './plaque.ts';
export { prize, prizeHeading } from './prize.ts';
export { row } from './row.ts';
export { blocker, coverAtFirst, shade } from './shade.ts';
export { TextButton } from './TextButton.ts';
export { type TabLook, tab } from './tab.ts';
export { template } from './template.ts';
export { WindowFrame } from './WindowFrame.ts';
