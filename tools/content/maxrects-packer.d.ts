/** The package has no types for its `.mjs` file. They are the same as those of its main file. */
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker } from 'maxrects-packer';
}
