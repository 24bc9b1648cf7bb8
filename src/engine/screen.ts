import 'pixi.js/unsafe-eval';
import 'pixi.js/filters';
import { Container, DOMAdapter, GlProgram, Texture, WebGLRenderer } from 'pixi.js';
import { Emitter } from './emitter.ts';
import { bareHost, host } from './host.ts';
import { isNothingLoading } from './loading/files.ts';
import type { PictureFile } from './pictures/PictureFile.ts';
import { Sharpness } from './Sharpness.ts';
import { world } from './scene/world.ts';
import { paintTexts } from './text/Label.ts';

/** Highest number of frames per second. Some animations count frames, so they would run too fast on faster screens. */
const HIGHEST_RATE = 60;

/** Emits "hidden" when the game is hidden, and "seen" when it is shown again. In between, the game is paused. */
export const visibility = new Emitter();

/** Maximum number of atlases in one draw call. More would slow down weak graphics cards. */
const MOST_SHEETS = 4;

/** Pictures that must be sent again if the graphics card loses them. */
export const sentPictures = new Set<PictureFile>();
/** Above 0 while lost pictures are sent to the graphics card again. Nothing is drawn during this time. */
let restorations = 0;
const nothing = new Container();

let renderer: WebGLRenderer | undefined;
/** Contains the whole game, and scales it from design units to host units. On web pages, a host unit is a CSS pixel. */
const stage = new Container();
stage.addChild(world.root.container);
let view = { width: 750, height: 1334 };
let frames = 0;
let stopLoop = () => {};

/** Highest resolution, in pixels per host unit. Players wouldn't notice a higher one. */
const HIGHEST_SHARPNESS = 3;
let sharpnessControl = new Sharpness(HIGHEST_SHARPNESS);

function sharpness() {
  const full = Math.min(host.sharpness(), HIGHEST_SHARPNESS);
  // `full` changes when the page is zoomed or moves to another screen
  if (full !== sharpnessControl.full) sharpnessControl = new Sharpness(full);
  return sharpnessControl.now;
}

/** Fits the game into the area that the host gives it, without distorting it. */
function placePicture() {
  const { width, height } = host.frameSize();
  const scale = Math.min(width / view.width, height / view.height);
  stage.scale.set(scale);
  stage.position.set((width - view.width * scale) / 2, (height + view.height * scale) / 2);
  renderer?.resize(width, height, sharpness());
  // adjusts the canvas's size on the page, which the renderer doesn't always do when the browser zooms
  renderer?.view.texture.source.resizeCanvas();
}

export const screen = {
  /** Size of the screen in design units. */
  get width() {
    return view.width;
  },
  get height() {
    return view.height;
  },

  setSize(width: number, height: number) {
    view = { width, height };
    world.root.setSize(width, height);
    placePicture();
  },

  /** Converts a position on the game's canvas to design units. The origin of the result is the lower left corner. */
  fromFrame: (x: number, y: number) => ({
    x: (x - stage.x) / stage.scale.x,
    y: (stage.y - y) / stage.scale.y,
  }),

  /** Converts a position from design units to host units. `scale` is the number of host units in a design unit. */
  toFrame: (x: number, y: number) => ({
    x: stage.x + x * stage.scale.x,
    y: stage.y - y * stage.scale.y,
    scale: stage.scale.x,
  }),

  /** Call this when a window opens, so that the slow frames that follow don't lower the resolution. */
  windowOpens: () => sharpnessControl.windowOpens(),

  get renderer() {
    return renderer;
  },
  /** Number of frames drawn so far. */
  get frames() {
    return frames;
  },
};

// Without a web page, the host must create the small canvases that the renderer needs.
if (bareHost) {
  const { makeSmallCanvas } = bareHost;
  DOMAdapter.set({
    ...DOMAdapter.get(),
    createCanvas: (width = 1, height = 1) => makeSmallCanvas(width, height),
  });
}

// With less precision, texts and outlines look frayed on some phones.
GlProgram.defaultOptions.preferredFragmentPrecision = 'highp';

/** Creates the renderer and shows the game's canvas. */
export async function openScreen(background: number) {
  const made = new WebGLRenderer();
  const canvas = host.makeCanvas();
  await made.init({
    canvas,
    background,
    antialias: false,
    autoDensity: true,
    // The renderer's extensions, such as its own touch handling, aren't used.
    skipExtensionImports: true,
  });
  const setLimits = () => {
    made.limits.maxBatchableTextures = MOST_SHEETS;
  };
  setLimits();
  // This event is sent when the graphics card works again after it has lost all textures.
  canvas.addEventListener('webglcontextrestored', async () => {
    setLimits();
    // the renderer itself resets only the first 16 texture units, so this resets the others
    for (let unit = 16; unit < made.limits.maxTextures; unit++) made.texture.bind(Texture.EMPTY, unit);
    restorations++;
    for (const picture of sentPictures) {
      made.texture.initSource(picture);
      // one picture at a time, because all together would fill a phone's memory
      await picture.sent?.catch(console.warn);
    }
    restorations--;
  });
  renderer = made;
  const paint = (isLate?: () => boolean) => paintTexts(stage.scale.x * sharpness(), isLate);
  const render = () => {
    if (made.context.isLost) return;
    // a new resolution empties the canvas, so set it right before drawing
    if (made.resolution !== sharpness()) placePicture();
    made.render({ container: restorations > 0 ? nothing : stage });
  };
  // A canvas is black when it is new or resized, so draw before the player sees it.
  host.showCanvas(canvas, () => {
    placePicture();
    paint();
    render();
  });
  placePicture();
  world.draw = () => {
    const began = host.steady();
    const isPutOff =
      (putOff < MOST_PUT_OFF.steps && began - frameBegan > LONG_FRAME) ||
      !paint(() => putOff < MOST_PUT_OFF.texts && host.steady() - began > LONG_FRAME);
    putOff = isPutOff ? putOff + 1 : 0;
    if (isPutOff) return;
    frames++;
    render();
  };
}

/** Longest time to prepare a frame, in milliseconds. Slower frames aren't drawn, so that touches are handled sooner. */
const LONG_FRAME = 50;
/** Limits for skipped frames in a row. */
const MOST_PUT_OFF = { steps: 2, texts: 6 };
let putOff = 0;
let frameBegan = Number.POSITIVE_INFINITY;

/** Runs the game: one step per frame, and at most `HIGHEST_RATE` steps per second. Pauses it while it is hidden. */
export function runLoop() {
  let last = host.steady();
  let due = last;
  let frameRequest = 0;

  const frame = () => {
    frameRequest = host.requestFrame(frame);
    const now = host.steady();
    // Skips frames if the screen is faster than `HIGHEST_RATE`. Accepts frames that are up to 2 ms early.
    if (now < due - 2) return;
    due = Math.max(due + 1000 / HIGHEST_RATE, now - 1000 / HIGHEST_RATE);
    const dt = (now - last) / 1000;
    last = now;
    if (isNothingLoading()) sharpnessControl.note(dt);
    frameBegan = now;
    world.step(dt);
    frameBegan = Number.POSITIVE_INFINITY;
  };
  const resume = () => {
    host.cancelFrame(frameRequest);
    if (host.isHidden()) return;
    last = due = host.steady();
    frameRequest = host.requestFrame(frame);
  };
  const stopListening = host.onHidden(() => {
    resume();
    visibility.emit(host.isHidden() ? 'hidden' : 'seen');
  });
  resume();
  stopLoop = () => {
    stopListening();
    host.cancelFrame(frameRequest);
  };
}

/** Stops the game, so that a developer can step it by hand. */
export function pauseLoop() {
  stopLoop();
}
