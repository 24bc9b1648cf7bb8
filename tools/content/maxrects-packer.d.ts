/** The package's main file can't be imported from a module, and its file for modules has no types. */
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker } from 'maxrects-packer';
}
