/** Frames per second. Below `least`, the resolution is lowered to reach `wanted`. */
const SMOOTH = { least: 50, wanted: 60 };
/** Reduced resolutions to choose from, in pixels per host unit. On web pages, a host unit is a CSS pixel. */
const STEPS = [2, 1.5];
/** Reducing the resolution by less than 20 % would hardly help. */
const LEAST_STEP = 0.8;
/** A lower resolution is kept only if it raises the frame rate by at least this factor. */
const LEAST_GAIN = 1.25;
/** The resolution changes after the game has been slow for this many seconds. */
const COMPARED_SECONDS = 6;
/** Frames aren't counted for this many seconds after a window has opened. */
const OPENING_SECONDS = 0.5;

interface Trial {
  sharpness: number;
  /** Frames per second. */
  rate: number;
}

/** Chooses the resolution in which the game is drawn. Lowers it if the graphics card is too slow. */
export class Sharpness {
  /** The current resolution, in pixels per host unit. On web pages, a host unit is a CSS pixel. */
  now: number;
  #second = { frames: 0, time: 0 };
  /** Frame rates of the last seconds. */
  #rates: number[] = [];
  /** Remaining seconds in which frames aren't counted, because a window has just opened. */
  #opening = 0;
  /** Resolution and frame rate before the last reduction. */
  #before: Trial | undefined;
  /** A lower resolution that was tried and didn't help, with its frame rate. */
  #uselessStep: Trial | undefined;

  /** `full` is the highest resolution to use. */
  constructor(readonly full: number) {
    this.now = full;
  }

  /** Counts a frame that took `seconds`. Don't call this while files are loading. */
  note(seconds: number) {
    if (this.#opening > 0) {
      this.#opening -= seconds;
      return;
    }
    this.#second.frames++;
    this.#second.time += seconds;
    const { frames, time } = this.#second;
    if (time < 1) return;
    this.#second = { frames: 0, time: 0 };
    this.#rates = [...this.#rates, frames / time].slice(-COMPARED_SECONDS);
    if (Math.max(...this.#rates) >= SMOOTH.least) this.#before = undefined;
    else if (this.#rates.length === COMPARED_SECONDS) this.#change();
  }

  windowOpens() {
    this.#opening = OPENING_SECONDS;
  }

  #change() {
    const { now } = this;
    // the median ignores single seconds that were unusually slow or fast
    const rate = this.#rates.sort((one, other) => one - other)[COMPARED_SECONDS / 2];
    this.#rates = [];
    if (this.#uselessStep) {
      // This lower resolution didn't help before. Try it again only if the game has become much slower.
      if (this.#uselessStep.rate >= LEAST_GAIN * rate) this.now = this.#uselessStep.sharpness;
    } else if (this.#before && rate < LEAST_GAIN * this.#before.rate) {
      this.#uselessStep = { sharpness: now, rate };
      this.now = this.#before.sharpness;
    } else {
      const steps = STEPS.filter((step) => step <= LEAST_STEP * now);
      // the time to draw a frame grows with its number of pixels
      const enough = steps.find((step) => rate * (now / step) ** 2 >= SMOOTH.wanted);
      this.now = enough ?? steps.at(-1) ?? now;
      this.#before = { sharpness: now, rate };
    }
  }
}
