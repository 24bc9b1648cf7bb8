/** The package has no types for its `.mjs` file. This file uses the types of its main file instead. */
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker } from 'maxrects-packer';
}
