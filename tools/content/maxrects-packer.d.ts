/** The package has types only for its main file. This file gives the same types to its `.mjs` file. */
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker } from 'maxrects-packer';
}
