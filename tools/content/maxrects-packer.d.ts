/**
 * The package has two main files: one can't be imported from a module, and the other has no types. This adds the types.
 */
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker } from 'maxrects-packer';
}
